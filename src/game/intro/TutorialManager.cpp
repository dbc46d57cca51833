#include "game/intro/TutorialManager.h"

#include "engine/object/Show.h"
#include "engine/services/Services.h"
#include "game/battle/Battles.h"
#include "game/boxes/BoxPanel.h"
#include "game/boxes/HeroCards.h"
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
#include "game/ui/Panel.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kPotionDay = 51, kHoldDay = 12, kGrowHeroDay = 9, kMineDay = 30, kInfinityDay = 51;
constexpr int kTowerCastle = 168;
constexpr int kMythicSmithLevel = 9;
constexpr const char* kBegun = "LessonsBegun";  // a bit for each topic

Object* Of(const Component* button) { return button ? button->object : nullptr; }

}  // namespace

void TutorialManager::OnStart() {
  if (!TutorialCanvas) return;
  TutorialStep = std::max<int>(TutorialStep, kArcher);
  if (!tutorialOn) TutorialStep = kFinished;
  statTutoInit = false;
  FollowNews();
  if (TutorialStep != kCast) TeachStep();  // the next win ends the chain
  ExplainRest();
  if (IsOpen(Feature::TimeJump) && std::exchange(isJumpTutoShow, 1) == 0) Explain(kJumpDay);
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

bool TutorialManager::HasBegun(Topic topic) {
  return World::Current().services->preferences.GetInt(kBegun) >> topic & 1;
}

void TutorialManager::Note(Topic topic, bool hasBegun) {
  Preferences& preferences = World::Current().services->preferences;
  const int others = preferences.GetInt(kBegun) & ~(1 << topic);
  preferences.SetInt(kBegun, others | (hasBegun ? 1 << topic : 0));
}

void TutorialManager::Explain(Topic topic) {
  if (HasBegun(topic)) return;
  Note(topic, true);
  Teach([this, topic] { return Tell(topic); });
}

void TutorialManager::ExplainNow(Topic topic) {
  Note(topic, true);
  Start(Tell(topic));
}

void TutorialManager::ExplainRest() {
  for (int i = 0; i < kBoxHall; ++i)
    if (const auto topic = static_cast<Topic>(i); HasBegun(topic))
      Teach([this, topic] { return Tell(topic); });
}

Routine TutorialManager::Tell(Topic topic) {
  co_await LessonOn(topic);
  Note(topic, false);
}

Routine TutorialManager::LessonOn(Topic topic) {
  switch (topic) {
    case kHeroUpgrade:
      return HeroUpgradeTuto();
    case kJumpDay:
      return JumpDayTuto();
    case kMine:
      return Say(16);
    case kInfinity:
      return InfinityTuto();
    case kUserStat:
      return UserStatTuto();
    case kRepeat:
      return RepeatTuto();
    case kHeroCards:
      return AfterBoxOpenTuto();
    case kTanker:
      return TankerHeroTuto();
    case kTower:
      return TowerTuto();
    case kSmith:
      return Say(17);
    case kBoxHall:
      return Say(20);
    default:
      return Say(25);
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
    if (IsOpen(Feature::Repeat) && std::exchange(firstGameOver, 1) == 0) Explain(kRepeat);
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
  if (day == kGrowHeroDay) return IsHeroNew() ? Explain(kHeroUpgrade) : void();
  if (day == kInfinityDay) return Explain(kInfinity);
  if (day == kMineDay && !TownBuildings::Instance().Owns(building::Mine)) return Explain(kMine);
  if (IsOpen(Feature::TimeJump) && std::exchange(isJumpTutoShow, 1) == 0) return Explain(kJumpDay);
  if (std::exchange(statTutoInit, false)) Explain(kUserStat);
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
  if (frontTroop < kTankerTroopLevel && frontTroop_ >= kTankerTroopLevel) Explain(kTanker);
  if (castle < kTowerCastle && castle_ >= kTowerCastle) Explain(kTower);
  if (!hadSmith && hadSmith_) ExplainNow(kSmith);
  if (IsOpen(Feature::LineUp) && frontTroop != frontTroop_ && std::exchange(isFormationTutoShow, 1) == 0)
    ShowHint(Lang::Get().FormationTooltip(), On([] { return Of(Hud::Instance().LineUpBtn); }), 0, 3);
}

// What a hall is for is said in the hall.
void TutorialManager::WatchPanel(const Panel& panel, bool isOpen) {
  if (dynamic_cast<const BoxPanel*>(&panel)) {
    if (isOpen && !std::exchange(firstBoxPanelOpen, true)) {
      Grant({Good::LegendBox});  // the two others have stood here from the start
      Note(kBoxHall, true);
    }
    if (isOpen && HasBegun(kBoxHall)) ExplainNow(kBoxHall);
    if (!isOpen && firstGetHeroCard == 1) {
      firstGetHeroCard = 2;
      ExplainNow(kHeroCards);
    }
  }
  if (isOpen && dynamic_cast<const SmithPanel*>(&panel)) {
    const bool isFirst = std::exchange(isCombineMythicTutoShow, 1) == 0;
    if (HasBegun(kMythic) || (isFirst && Levels::Instance().userLevel > kMythicSmithLevel))
      ExplainNow(kMythic);
  }
}

}  // namespace drask
