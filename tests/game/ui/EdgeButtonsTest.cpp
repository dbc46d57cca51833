// The buttons at the screen's edges: from which day they show, and when they have a dot for news.
#include "game/core/GameSignals.h"
#include "game/items/Reward.h"
#include "game/text/Lang.h"
#include "game/ui/EdgeButtons.h"
#include "game/ui/PanelTest.h"

using namespace engine;

namespace drask {
namespace {

class EntriesTest : public PanelTest {
 protected:
  const Widget* FindVisible(const char* name) {
    const Object* button = world->FindByName(name);  // finds what is active
    return button ? &Widget::Of(const_cast<Object&>(*button)) : nullptr;
  }
};

TEST_F(EntriesTest, EdgeButtonsAppearWithTheirFeatureAndShowADotForNews) {
  int opened = 0;
  bool hasNews = false;
  addToScene = [&](Object&) {
    AddEdgeButton(
        {.name = "Late", .picture = "castle", .caption = &Lang::Repeat, .neededFeature = Feature::Potions});
    AddEdgeButton({.name = "Early",
                   .picture = "castle",
                   .caption = &Lang::Repeat,
                   .open = [&] { ++opened; },
                   .hasNews = [&] { return hasNews; }});
  };
  Play(Day(50));
  ASSERT_TRUE(FindVisible("Early"));
  EXPECT_FALSE(FindVisible("Late"));
  Press(*FindVisible("Early")->object);
  EXPECT_EQ(opened, 1);

  const Object* dot = FindVisible("Early")->object->FindChild("News");
  hasNews = true;
  Pass(0.1f);
  EXPECT_FALSE(dot->IsActive());
  levels->SetDay(51);
  GameSignals::Instance().itemsChanged.Call();
  Pass(0.1f);
  EXPECT_TRUE(dot->IsActive());
  ASSERT_TRUE(FindVisible("Late"));
  const glm::vec2 early = FindVisible("Early")->Bounds().min, late = FindVisible("Late")->Bounds().min;
  EXPECT_TRUE(early.x < late.x || early.y > late.y) << "the button that is unlocked later must come last";

  levels->SetDayWithUIUpdate(50);
  Pass(0.1f);
  EXPECT_FALSE(FindVisible("Late")) << "back on day 50, its feature is locked again";
}

TEST_F(EntriesTest, AnEdgeButtonIsHiddenUntilItsPanelHasContent) {
  Play(Day(50));
  EXPECT_FALSE(FindVisible("StonesEntry"));
  Grant({RewardKind::GuardianStone});
  Pass(0.1f);
  EXPECT_TRUE(FindVisible("StonesEntry"));
}

}  // namespace
}  // namespace drask
