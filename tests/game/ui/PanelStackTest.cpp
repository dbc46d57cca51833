// The stack of open panels: Escape goes back one step, and panels refresh after signals.
#include "content/panels/CardKit.h"
#include "engine/ui/Dropdown.h"
#include "game/core/GameSignals.h"
#include "game/modes/SetRewardPanel.h"
#include "game/roster/DeckPanel.h"
#include "game/roster/Decks.h"
#include "game/ui/Hud.h"
#include "game/ui/Panel.h"
#include "game/ui/PanelTest.h"

using namespace engine;
using ::testing::ElementsAre;

namespace drask {
namespace {

class Sample : public Panel {
 public:
  int refreshes = 0;
  void Refresh() override { ++refreshes; }
  void OnCreate() override {
    Panel::OnCreate();
    RefreshAfter(GameSignals::Instance().itemsChanged);
  }
};
class Other : public Sample {};

class PanelStackTest : public PanelTest {
 protected:
  void SetUp() override {
    PanelTest::SetUp();
    addToScene = [](Object&) {
      const auto build = [&]<class T>(T*, const char* name) {
        const kit::PanelParts parts = kit::Panel(*Hud::Instance().CanvasMain->object, name, {400, 300}, "x");
        parts.root->Add<T>().closeBtn = parts.close;
      };
      build(static_cast<Sample*>(nullptr), "Sample");
      build(static_cast<Other*>(nullptr), "Other");
    };
    Play();
  }
  static void Escape() { Interface::Instance()->BackKey(); }
  bool AsksToQuit() { return world->FindByName("Quit") != nullptr; }
};

TEST_F(PanelStackTest, EscapeAndTheCloseButtonLeadBackOneStep) {
  PanelOf<Sample>()->Open();
  PanelOf<Other>()->Open();
  Pass(0.3f);
  Escape();
  EXPECT_FALSE(PanelOf<Other>()->IsOpen());
  EXPECT_TRUE(PanelOf<Sample>()->IsOpen());
  Press(PanelOf<Sample>()->closeBtn);
  EXPECT_FALSE(PanelOf<Sample>()->IsOpen());
  EXPECT_FALSE(AsksToQuit());
  Escape();
  EXPECT_TRUE(AsksToQuit());
}

TEST_F(PanelStackTest, APanelRefreshesWhenItOpensAndAfterItsSignals) {
  auto* panel = PanelOf<Sample>();
  GameSignals::Instance().itemsChanged.Call();
  Pass(0.1f);
  EXPECT_EQ(panel->refreshes, 0) << "a closed panel must not refresh";
  panel->Open();
  EXPECT_EQ(panel->refreshes, 1);
  GameSignals::Instance().itemsChanged.Call();
  GameSignals::Instance().itemsChanged.Call();
  Pass(0.1f);
  EXPECT_EQ(panel->refreshes, 2);
}

// Escape confirms a message and takes a reward, as the panels' own buttons do. It closes a question without
// an answer.
TEST_F(PanelStackTest, EscapeClosesWhatLiesOnTop) {
  std::vector<std::string> answers;
  dialogs->SimplePanel(
      "", "?", [&] { answers.push_back("yes"); }, [&] { answers.push_back("no"); });
  Escape();
  EXPECT_FALSE(dialogs->OkCancelDialog->object->IsActive());
  dialogs->PopOkPanelImg("", "!", 1, "castle", [&] { answers.push_back("seen"); });
  Escape();
  results->OpenVictory("", std::array{Reward{RewardKind::Mithril, 5}}, [&] { answers.push_back("taken"); },
                       {});
  Escape();
  EXPECT_THAT(answers, ElementsAre("seen", "taken"));

  PanelOf<DeckPanel>()->Open();
  Dropdown& decks = *Decks::Instance().deckDropDown;
  decks.Open();
  Escape();
  EXPECT_FALSE(decks.IsOpen());
  EXPECT_TRUE(PanelOf<DeckPanel>()->IsOpen());
  Escape();

  options->OpenOptions();
  Pass(0.5f);
  Press(options->GraphicsBtn);
  Escape();
  EXPECT_FALSE(options->GraphicsPanel->IsActive());
  EXPECT_EQ(world->clock.Scale(), 0);
  Escape();
  EXPECT_EQ(world->clock.Scale(), 1);
  EXPECT_FALSE(AsksToQuit());
}

// For example when a save fails.
TEST_F(PanelStackTest, AMessageThatComesDuringAQuestionIsSeen) {
  dialogs->PopOkCancelPanel("Question", "?", [] {});
  dialogs->PopOkPanel("Message", "!");
  Press(dialogs->OkDialog->ok);
  EXPECT_FALSE(dialogs->OkDialog->object->IsActive());
  EXPECT_TRUE(dialogs->OkCancelDialog->object->IsActive());
}

TEST_F(PanelStackTest, ACardListShowsItsTabsCardsAndReportsThePressedOne) {
  CardList* list = nullptr;
  addToScene = [&](Object&) {
    const auto isEven = [](int item) { return item % 2 == 0; };
    list = &BuildCardList(
        *Hud::Instance().CanvasMain->object, "List", place::At(place::Middle, {}, {560, 400}),
        {{.caption = [] { return "All"; }}, {.caption = [] { return "Even"; }, .itemFilter = isEven}});
  };
  Play();
  std::vector<int> owned{3, 4, 5, 6}, chosenItems;
  list->items = [&] { return owned; };
  list->face = [](int item) { return CardFace{.picture = "castle", .text = std::to_string(item)}; };
  list->onChoose = [&](int item) { chosenItems.push_back(item); };
  list->DataChanged();
  Pass(0.1f);
  Press(list->tabs[1].button);
  EXPECT_THAT(list->Shown(), ElementsAre(4, 6));
  Pass(0.1f);
  std::vector<Card*> cards;
  list->object->CollectInChildren(cards);
  Press(cards[1]);
  EXPECT_THAT(chosenItems, ElementsAre(6));
  EXPECT_EQ(cards[1]->text->Text(), "6");

  owned.resize(200);
  std::iota(owned.begin(), owned.end(), 0);
  list->DataChanged();
  list->grid->ShowItem(99);
  Press(list->tabs[0].button);
  EXPECT_TRUE(list->grid->CellOf(0)) << "another tab's list begins at its end";
  EXPECT_FALSE(list->emptyLabel->object->IsActive());
  owned.clear();
  list->emptyText = [] { return "Nothing yet"; };
  list->DataChanged();
  EXPECT_TRUE(list->emptyLabel->object->IsActive());
}

}  // namespace
}  // namespace drask
