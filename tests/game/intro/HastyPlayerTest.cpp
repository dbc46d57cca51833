// A new player who does something else whenever the tutorial doesn't block him.
#include <set>

#include "game/core/GameFlow.h"
#include "game/intro/GuideTest.h"
#include "game/roster/CastleDeck.h"
#include "game/session/QuitController.h"
#include "game/text/Lang.h"

namespace drask {
namespace {

using engine::Interface, engine::Object;

constexpr std::array kWhims{"BoxEntry", "Escape", "WaveStart", "GoTown", "Heroes", "a held finger"};

class HastyPlayerTest : public GuideTest, public ::testing::WithParamInterface<int> {
 protected:
  static constexpr float kTick = 0.05f;
  static constexpr int kLookTicks = 10, kBackTicks = 30, kBoredTicks = 100;

  // The name of the button below the tip's ring; empty if there is no button.
  static std::string ButtonBelowTip() {
    const glm::vec2 hand = MiddleOf(*Tip().ring);
    Tip().container->SetActive(false);
    const engine::WidgetPart* part = Interface::Instance()->PartAt(hand);
    Tip().container->SetActive(true);
    const Object* button = part ? part->object : nullptr;
    while (button && !button->Get<engine::Button>()) button = button->Parent();
    return button ? button->name : "";
  }
  // Checks that the tip's ring lies over the button that its text means, and that no panel covers it.
  void CheckTip() {
    constexpr std::array kButtons{
        "CastleTroop", "WaveStart", "GoTown", "",     "GoCastle", "FrontTroop", "WaveStart", "Advance",
        "Castle",      "WaveStart", "Heroes", "Cell", "Arrange",  "CloseDeck",  "WaveStart", "Face"};
    const auto isShown = [](int tip) { return Lang::Get().TutorialTooltip(tip) == Tip().text->Text(); };
    int tip = 0;
    while (tip < static_cast<int>(kButtons.size()) && !isShown(tip)) ++tip;
    ASSERT_LT(tip, kButtons.size()) << Tip().text->Text();
    ASSERT_EQ(PanelStack::Instance()->Top()->object, Tip().container) << Tip().text->Text();
    const std::string button = ButtonBelowTip();
    const bool isInDeck = button == "Slot0" && tip == 10;  // the player has already opened the deck
    ASSERT_TRUE(button == kButtons[tip] || isInDeck) << Tip().text->Text() << " lies over " << button;
    seenTips_.insert(tip);
  }

  void FollowWhim() {
    const std::string whim = kWhims[whim_++ % kWhims.size()];
    if (whim == "Escape") return Interface::Instance()->BackKey();
    if (const Object* button = world->FindByName(whim)) return TryToPress(*button);
    if (whim != "a held finger") return;
    held_ = MiddleOf(*hud->WaveStartBtn->object);
    Interface::Instance()->FingerDown(1, *held_);
  }
  void LiftFinger() {
    if (held_) Interface::Instance()->FingerUp(1, *held_);
    held_.reset();
  }
  // Leaves the battle once in each lesson, after a second without a tip.
  void LeaveBattle() {
    if (options->WaveQuitBtn->object->IsActive()) return Press(options->WaveQuitBtn);
    if (idleTicks_ == 2 * kLookTicks && leftLessons_.insert(Lessons().TutorialStep).second)
      Press(hud->OptionBtn);
  }
  // Closes what he has opened; after a while he starts a battle by himself.
  void GoOn() {
    LiftFinger();
    const auto* quit = world->Find<QuitController>();
    if (quit->clickedBefore) return Press(quit->cancelBtn);
    if (PanelStack::Instance()->Top()) return Interface::Instance()->BackKey();
    if (idleTicks_ > kBoredTicks) Tap(flow->isTownMode() ? "GoCastle" : "WaveStart");
  }

  void Act() {
    if (Tip().container->IsActive()) {
      idleTicks_ = 0;
      CheckTip();
      LiftFinger();
      const glm::vec2 hand = MiddleOf(*Tip().ring);
      Tap("Follow");
      if (GetParam() % 2 == 0) return;
      world->Advance(kTick);  // the others click everything twice
      Interface::Instance()->FingerDown(0, hand);
      return Interface::Instance()->FingerUp(0, hand);
    }
    ++idleTicks_;
    if (GameFlow::Instance().isGaming) return LeaveBattle();
    for (const char* name : {"Ok", "Dialogue", "ChooseHero", "Starter0", "Buy", "Take", "Restart"})
      if (world->FindByName(name)) return Tap(name), void(idleTicks_ = 0);
    if (idleTicks_ == 1) return FollowWhim();
    if (idleTicks_ > kBackTicks && idleTicks_ % kLookTicks == 0) GoOn();
  }

  std::set<int> seenTips_, leftLessons_;
  std::optional<glm::vec2> held_;
  size_t whim_ = 0;
  int idleTicks_ = 0;  // since the game last asked him for something
};

TEST_P(HastyPlayerTest, UnexpectedInputDoesNotBreakTheTutorial) {
  Begin(TutorialManager::kNew);
  whim_ = GetParam();
  for (float time = 0; time < 900 && Lessons().TutorialStep < TutorialManager::kFinished; time += kTick) {
    Act();
    if (HasFatalFailure()) return;
    world->Advance(kTick);
  }
  EXPECT_EQ(Lessons().TutorialStep, TutorialManager::kFinished);
  EXPECT_TRUE(CastleDeck::Instance().UnitOn(0));
  for (const int lesson : {0, 3, 5, 7, 8, 12, 15}) EXPECT_TRUE(seenTips_.contains(lesson)) << lesson;
}

INSTANTIATE_TEST_SUITE_P(BeginningWith, HastyPlayerTest, ::testing::Range(0, static_cast<int>(kWhims.size())),
                         [](const auto& whim) { return "ScriptedAction" + std::to_string(whim.param); });

}  // namespace
}  // namespace drask
