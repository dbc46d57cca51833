// Many people click everything twice.
#include "game/WholeGame.h"
#include "game/modes/StatuePanel.h"
#include "game/roster/DeckPanel.h"

namespace drask {
namespace {

using namespace engine;

class DoubleClickTest : public WholeGame {
 protected:
  void Click(const Button& button, int times) {
    Interface& interface = *Interface::Instance();
    const glm::vec2 middle = interface.ToScreen(button.OwnWidget().Bounds().Middle());
    for (int i = 0; i < times; ++i) {
      interface.FingerDown(0, middle);
      interface.FingerUp(0, middle);
      Pass(0.1f);
    }
    Pass(1);
  }
  static Panel* Top() { return PanelStack::Instance()->Top(); }
};

// The second click could hit a button behind the closed panel, or a price on the panel that has opened.
TEST_F(DoubleClickTest, EveryPanelOpensAndClosesAsByOneClick) {
  Open(60, 1000);
  std::vector<Button*> buttons;
  world->Root().CollectInChildren(buttons);
  int seen = 0;
  for (const Button* entry : buttons) {
    if (!entry->object->name.ends_with("Entry") || !Interface::Instance()->IsShown(*entry)) continue;
    SCOPED_TRACE(entry->object->name);
    Click(*entry, 1);
    const Panel* panel = Top();
    ASSERT_TRUE(panel);
    PanelStack::Instance()->CloseAll();
    Pass(1);
    Click(*entry, 2);
    EXPECT_EQ(Top(), panel);
    if (panel->closeBtn && panel->closeBtn->object->IsActive()) {
      Click(*panel->closeBtn, 2);
      EXPECT_FALSE(Top()) << Top()->object->name;
      ++seen;
    }
    PanelStack::Instance()->CloseAll();
    Pass(1);
  }
  EXPECT_GE(seen, 6);
}

// Another button is pressed while the camera still flies to the target of the first one.
TEST_F(DoubleClickTest, TheCameraMovesToTheTargetOfTheLastPressedButton) {
  GameData record = Day(80);
  record.castleLevel = record.frontTroopLevel = 200;
  Open(record);
  const Object& camera = *views->MainCamera->object;
  const glm::vec3 castle = camera.Position();
  Press(*hud->TroopArrangementBtn);
  Pass(1);
  const auto* deck = PanelOf<DeckPanel>();
  Press(deck->slots[kFirstFieldSlot]->button);
  Press(deck->closeBtn);
  ASSERT_FALSE(deck->IsOpen());
  Pass(2);
  EXPECT_LT(glm::distance(camera.Position(), castle), 0.01f) << "after the deck was closed";

  Press(hud->GoTownBtn);
  Pass(1);
  PanelOf<StatuePanel>()->UpdateStatuePanel(0);
  Press(hud->GoCastleBtn);
  Pass(1);
  PanelStack::Instance()->Back();
  Pass(2);
  EXPECT_LT(glm::distance(camera.Position(), castle), 0.01f) << "after the player left the town";
}

}  // namespace
}  // namespace drask
