#include "game/intro/TutorialManager.h"

#include "engine/object/Show.h"
#include "game/battle/Battles.h"
#include "game/boxes/BoxPanel.h"
#include "game/core/Levels.h"
#include "game/core/News.h"
#include "game/core/Unlocks.h"
#include "game/intro/DialogManager.h"
#include "game/items/Reward.h"
#include "game/items/SmithPanel.h"
#include "game/text/Lang.h"
#include "game/town/TownBuildings.h"
#include "game/troops/TroopUpgrades.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Hud.h"
#include "game/ui/ModeScreens.h"
#include "game/ui/Panel.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kPotionDay = 51, kHoldDay = 12, kGrowHeroDay = 9, kMineDay = 30, kInfinityDay = 51;
constexpr int kTankerTroop = 7, kTowerCastle = 168;
constexpr int kMythicSmithLevel = 9;

Object* Of(const Component* button) { return button ? button->object : nullptr; }

}  // namespace

void TutorialManager::OnStart() {
  if (!TutorialCanvas) return;
  TutorialStep = std::max<int>(TutorialStep, kArcher);
  if (!tutorialOn) TutorialStep = kFinished;
  statTutoInit = false;
  FollowNews();
  if (TutorialStep != kCast) TeachStep();  // the next win ends the chain
  if (IsOpen(Feature::TimeJump)) Teach([this] { return JumpDayTuto(); });
}

// ---- One after another

void TutorialManager::Teach(Lesson lesson) {
  lessons_.push_back(std::move(lesson));
  if (!teaching_.IsRunning()) teaching_ = Start(TeachAll());
}

Routine TutorialManager::TeachAll() {
  while (!lessons_.empty()) {
    const Lesson next = std::move(lessons_.front());
    lessons_.pop_front();
    co_await AtHome();
    co_await next();
  }
}

bool TutorialManager::IsAtHome() {
  return !Battles::Instance().Running() && !PanelStack::Instance()->Top() &&
         CameraViews::Instance().shownView == View::Castle;
}

Routine TutorialManager::AtHome() {
  while (!IsAtHome()) co_await NextFrame();
}

Routine TutorialManager::Say(int dialog) {
  const auto kind = dialog == 0 ? DialogManager::kFirstLesson : DialogManager::kLesson;
  const RoutineHandle talk = DialogManager::Instance()->DialogStarter(dialog, kind);
  while (talk.IsRunning()) co_await NextFrame();
}

Routine TutorialManager::Point(int tip, LessonTip::Target target, std::function<void()> press) {
  TutorialCanvas->Point(Lang::Get().TutorialTooltip(tip).value_or(""), std::move(target), std::move(press));
  while (TutorialCanvas->IsShown()) co_await NextFrame();
}

// The tip does what the button does.
Routine TutorialManager::Press(int tip, std::function<Object*()> button) {
  co_await Point(tip, On(button), [button] {
    Object* object = button();
    if (Button* pressed = object ? object->Get<Button>() : nullptr) pressed->Click();
  });
}

Routine TutorialManager::PressAtHome(int tip, std::function<Object*()> button) {
  co_await AtHome();
  co_await Press(tip, button);
}

void TutorialManager::ShowHint(std::string words, LessonTip::Target target, float delay, float seconds) {
  Routines::Replace(hint_, Hint(std::move(words), std::move(target), delay, seconds), {.owner = object});
}

Routine TutorialManager::Hint(std::string words, LessonTip::Target target, float delay, float seconds) {
  co_await Seconds(delay);
  TutorialCanvasNoMask->Point(words, std::move(target));
  co_await Seconds(seconds);
  TutorialCanvasNoMask->Hide();
}

void TutorialManager::StopHint() {
  Routines::Kill(hint_);
  TutorialCanvasNoMask->Hide();
}

// ---- When

void TutorialManager::TeachStep() {
  Teach([this, step = TutorialStep] { return StepLesson(step); });
}

// Whoever has won two days before he listens still learns each thing once.
Routine TutorialManager::StepLesson(int step) {
  if (TutorialStep != step) co_return;
  switch (step) {
    case kArcher:
      co_return co_await ArcherTuto();
    case kSpearCamp:
      co_return co_await SpearTuto1();
    case kSpearman:
      co_return co_await SpearTuto2();
    case kAfterSpearman:
      co_return co_await SpearTutoEnd();
    case kCastle:
      co_return co_await CastleUpgradeTuto();
    case kHero:
      co_return co_await ArrangeHeroTuto();
    case kSkill:
      co_return co_await SkillTuto();
    case kCast:
      co_return co_await SkillTutoEnd();
    default:
      co_return;
  }
}

void TutorialManager::FollowNews() {
  const Levels& levels = Levels::Instance();
  frontTroop_ = levels.frontTroopLevel;
  castle_ = levels.castleLevel;
  hadSmith_ = TownBuildings::Instance().Owns(building::Smith);
  News& news = News::Instance();
  news.dayBegins.Add(object, [this](int day) { HintAtBattle(day); });
  news.dayWon.Add(object, [this](int) { Start(AfterClear()); });
  news.castleFell.Add(object, [this] {
    if (firstGameOver == 0) Teach([this] { return RepeatTuto(); });
  });
  news.upgrades.Add(object, [this] { WatchUpgrades(); });
  PanelStack::Instance()->onSwitched.Add(
      object, [this](const Panel& panel, bool isOpen) { WatchPanel(panel, isOpen); });
}

// Once the player has taken his reward. Who is already in the next battle learns after that one.
Routine TutorialManager::AfterClear() {
  while (Battles::Instance().Running()) co_await NextFrame();
  co_await Seconds(0.1f);
  const int step = TutorialStep;
  if (step == kArcher) TutorialStep = kSpearCamp;
  if (step == kSpearman) TutorialStep = kAfterSpearman;
  if (step == kArcher || step == kSpearman || step == kHero || step == kCast) TeachStep();
  TeachMilestone(Levels::Instance().GetDay());
}

void TutorialManager::TeachMilestone(int day) {
  if (day == kGrowHeroDay) return Teach([this] { return HeroUpgradeTuto(); });
  if (day == kInfinityDay) return Teach([this] { return InfinityTuto(); });
  if (day == kMineDay && !TownBuildings::Instance().Owns(building::Mine))
    return Teach([] { return Say(16); });
  if (IsOpen(Feature::TimeJump) && !isJumpTutoShow) return Teach([this] { return JumpDayTuto(); });
  if (std::exchange(statTutoInit, false)) Teach([this] { return UserStatTuto(); });
}

void TutorialManager::HintAtBattle(int day) {
  const Hud& hud = Hud::Instance();
  if (day >= kPotionDay && std::exchange(isPotionTutoShow, 1) == 0)
    return ShowHint(Lang::Get().NotiPotion(), On([&hud] { return Of(hud.HpPotionBtn); }), 0, 3);
  if (day == kHoldDay && !std::exchange(isHoldTutoShow_, true))
    ShowHint(*Lang::Get().TutorialTooltip(47), On([&hud] { return Of(hud.CommandHold); }), 2, 5);
}

void TutorialManager::WatchUpgrades() {
  const Levels& levels = Levels::Instance();
  const int frontTroop = std::exchange(frontTroop_, levels.frontTroopLevel);
  const int castle = std::exchange(castle_, levels.castleLevel);
  const bool hadSmith = std::exchange(hadSmith_, TownBuildings::Instance().Owns(building::Smith));
  const int grown = std::max(frontTroop_ - frontTroop, castle_ - castle);
  if (grown > TroopUpgrades::kBatch) return;  // a saved game was brought back
  if (frontTroop < kTankerTroop && frontTroop_ >= kTankerTroop) Teach([this] { return TankerHeroTuto(); });
  if (castle < kTowerCastle && castle_ >= kTowerCastle) Teach([this] { return TowerTuto(); });
  if (!hadSmith && hadSmith_) Start(Say(17));
  if (IsOpen(Feature::LineUp) && frontTroop != frontTroop_ && std::exchange(isFormationTutoShow, 1) == 0)
    ShowHint(Lang::Get().FormationTooltip(), On([] { return Of(ModeScreens::Instance().LineUpBtn); }), 0, 3);
}

// What a hall is for is said in the hall.
void TutorialManager::WatchPanel(const Panel& panel, bool isOpen) {
  if (dynamic_cast<const BoxPanel*>(&panel)) {
    if (isOpen && !std::exchange(firstBoxPanelOpen, true)) {
      Grant({Good::LegendBox});  // the two others have stood here from the start
      Start(Say(20));
    }
    if (!isOpen && firstGetHeroCard == 1) {
      firstGetHeroCard = 2;
      Start(AfterBoxOpenTuto());
    }
  }
  if (isOpen && dynamic_cast<const SmithPanel*>(&panel) && std::exchange(isCombineMythicTutoShow, 1) == 0 &&
      Levels::Instance().userLevel > kMythicSmithLevel)
    Start(Say(25));
}

}  // namespace drask
