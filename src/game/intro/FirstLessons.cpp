// The guided chain of first lessons: an archer, the spearmen's camp, a spearman, a stronger castle, a hero
// and his skill, with battles in between. What the player has already done himself is left out.
// `Say` takes the number of a dialog, `GuideToPress` and `SendToBattle` take the number of a tip.
#include "engine/look/Camera.h"
#include "engine/object/Show.h"
#include "engine/ui/Button.h"
#include "game/battle/Battles.h"
#include "game/battle/units/HitPoints.h"
#include "game/core/GameFlow.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/intro/TutoSelectHeroPanelBase.h"
#include "game/intro/TutorialManager.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/DeckPanel.h"
#include "game/roster/SetHeroDetail.h"
#include "game/skills/HeroSkills.h"
#include "game/skills/SkillAiming.h"
#include "game/skills/SkillButtonBase.h"
#include "game/skills/SkillPanels.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/town/TownBuildings.h"
#include "game/town/TownPanels.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Hud.h"
#include "game/ui/PlaySpeed.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kOrderHelpDelay = 5,
                kSkillHelpDelay = 10;  // seconds in which the player can find the button without help
constexpr float kLookSeconds = 2;      // seconds in which the player can look at a new unit or building

// The hero that the player has chosen, else any of the starters that he owns; -1 if none.
int StarterHero() {
  const int chosenHero = TutorialManager::Instance()->ChoosedHeroIdx;
  if (chosenHero >= 0) return chosenHero;
  for (int slot = 0; slot < TutoSelectHeroPanelBase::kSlots; ++slot)
    if (const int hero = TutoSelectHeroPanelBase::HeroOf(slot); Roster::Instance().heroDatas[hero].isHave)
      return hero;
  return -1;
}

SkillBase* FirstSkill() {
  const auto& hero = CastleDeck::Instance().UnitOn(0);
  const auto* skills = hero ? hero->Get<HeroSkills>() : nullptr;
  return skills && !skills->Skills().empty() ? skills->Skills().front().get() : nullptr;
}

Object* FirstSkillButton() {
  const Object* panel = SkillPanels::Instance().SkillPanelLeft;
  const auto* button = panel ? panel->GetInChildren<SkillButtonBase>() : nullptr;
  return button ? button->button->object : nullptr;
}

// The target of the hero's skill; null while it isn't visible on the screen.
Object* EnemyInSight() {
  constexpr float kMargin = 0.12f;  // fraction of the screen that the interface covers at each edge
  const SkillBase* skill = FirstSkill();
  Object* enemy = skill ? skill->Owner().Target() : nullptr;
  const Camera* camera = CameraViews::Instance().MainCamera;
  const auto* health = enemy ? enemy->Get<HitPoints>() : nullptr;
  if (!camera || !health || health->currentHp == 0) return nullptr;
  const glm::vec3 viewportPoint = camera->ToViewport(enemy->Position(), Interface::Instance()->Screen());
  const bool isVisible = viewportPoint.z > 0 && std::min(viewportPoint.x, viewportPoint.y) > kMargin &&
                         std::max(viewportPoint.x, viewportPoint.y) < 1 - kMargin;
  return isVisible ? enemy : nullptr;
}

// The skill's button; after it was pressed, the skill's target, until a finger touches the field.
std::optional<LessonTip::Spot> SpotToTouch() {
  static const LessonTip::TargetLocator locateButton = WidgetTarget(FirstSkillButton);
  if (!SkillAiming::Instance()->IsWaitingForFinger()) return locateButton();
  Object* enemy = EnemyInSight();
  return enemy ? WorldTarget(Ref<Object>(*enemy), /*offset=*/{0, 1, 0}, /*size=*/{130, 130})() : std::nullopt;
}

Object* StartButton() { return Hud::Instance().WaveStartBtn->object; }
Object* TownButton() { return Hud::Instance().GoTownBtn->object; }

bool IsFighting() { return GameFlow::Instance().isGaming; }

DeckPanel& Deck() { return *PanelOf<DeckPanel>(); }

// The button that opens the deck; in the open deck, the first slot; null while the list of heroes is open.
Object* ButtonToFirstSlot() {
  if (!Deck().IsOpen()) return Hud::Instance().TroopArrangementBtn;
  return Deck().heroListFrame->IsActive() ? nullptr : Deck().slots[0]->button->object;
}

Object* CardOf(int hero) {
  const CardList& list = *Deck().heroes;
  const auto found = std::ranges::find(list.Shown(), hero);
  return found == list.Shown().end() ? nullptr
                                     : list.grid->CellOf(static_cast<int>(found - list.Shown().begin()));
}

// Offers the free camp. The offer can't be cancelled, since the lesson needs the camp.
void OfferCamp() {
  TownBuildings::Instance().SelectBuilding(building::SpearCamp);
  Hide(TownPanels::Instance().BuildingCancelBtn);
}

}  // namespace

// In older save records, TutorialStep may still be the lesson of a day that is already won.
void TutorialManager::SkipLessonsOfWonDays() {
  const PlayerProgress& progress = PlayerProgress::Instance();
  if (TutorialStep == kArcher && progress.GetDay() > 1) TutorialStep = kSpearCamp;
  if (TutorialStep == kSpearman && progress.GetDay() > 2 && progress.frontTroopLevel > 1)
    TutorialStep = kAfterSpearman;
}

// Stores at once that the won day's lesson is over, since the player may leave the game now.
void TutorialManager::ContinueFirstLessonsAfterWin() {
  switch (TutorialStep) {
    case kArcher:
      TutorialStep = kSpearCamp;
      return QueueStepLesson();
    case kSpearman:
      TutorialStep = kAfterSpearman;
      return QueueStepLesson();
    case kHero:
      return QueueStepLesson();
    case kSkill:
      return isShowingSkill_ ? SkillTutoEnd() : void();
    case kAfterSkill:
      return SkillTutoEnd();
    default:
      return;
  }
}

// Points at the start button until a battle runs.
Routine TutorialManager::SendToBattle(int tipNumber) {
  co_await GuideToPress(tipNumber, StartButton, IsFighting);
}

Routine TutorialManager::ArcherTuto() {
  const int& archerLevel = PlayerProgress::Instance().castleTroopLevel;
  if (archerLevel <= 1) {
    co_await Say(0);
    co_await GuideToPress(
        0, [] { return Hud::Instance().CastleTroopUpgradeBtnObj.Get(); },
        [&archerLevel] { return archerLevel > 1; });
    co_await Seconds(kLookSeconds);
  }
  co_await SendToBattle(1);
}

Routine TutorialManager::SpearTuto1() {
  const auto hasCamp = [] { return TownBuildings::Instance().Owns(building::SpearCamp); };
  if (!hasCamp()) {
    const auto isInTown = [] { return IsIdleIn(View::Town); };
    std::vector<GuideStep> steps{ButtonStep(2, TownButton)};
    co_await Say(1);
    while (!isInTown()) co_await GuideThrough(steps, isInTown);
    co_await Say(2);
    steps.push_back({3,
                     WorldTarget(TownBuildings::Instance().Buildings[building::SpearCamp],
                                 /*offset=*/{0, 1.5f, 0}, /*size=*/{190, 150}),
                     OfferCamp});
    while (!hasCamp()) co_await GuideThrough(steps, hasCamp);  // GuideThrough also ends when the offer opens
    TutorialStep = kSpearman;
    co_await Seconds(kLookSeconds);
    co_await GuideToPress(
        4, [] { return Hud::Instance().GoCastleBtn->object; },
        [] { return !GameFlow::Instance().isTownMode(); });
  }
  TutorialStep = kSpearman;
  co_await SpearTuto2();
}

Routine TutorialManager::SpearTuto2() {
  const int& spearmanLevel = PlayerProgress::Instance().frontTroopLevel;
  if (spearmanLevel <= 1) {
    co_await GuideToPress(
        5, [] { return Hud::Instance().FrontTroopUpgradeBtnObj.Get(); },
        [&spearmanLevel] { return spearmanLevel > 1; });
    co_await Seconds(kLookSeconds);
  }
  co_await SendToBattle(6);
  co_await GoBackTuto();
}

// Teaches the order to advance: if the player hasn't given it after a while, the battle pauses until he does.
// If he leaves the battle first, the next one continues the lesson.
Routine TutorialManager::GoBackTuto() {
  const auto hasOrdered = std::make_shared<bool>(false);
  Hud::Instance().CommandGo->onClick.Add(object, [hasOrdered] { *hasOrdered = true; });
  for (float elapsed = 0; elapsed < kOrderHelpDelay;) {
    co_await NextFrame();
    elapsed = IsFighting() ? elapsed + World::Current().clock.delta : 0;
    if (*hasOrdered) co_return;
  }
  co_await PauseUntilPressed(7, [] { return Hud::Instance().CommandGo->object; });
}

// Pauses the battle until the player presses the button.
Routine TutorialManager::PauseUntilPressed(int tipNumber, std::function<Object*()> button) {
  const GuideStep step = ButtonStep(tipNumber, std::move(button));
  while (IsFighting() && !TutorialCanvas->TouchableArea(step.target)) co_await NextFrame();
  if (!IsFighting()) co_return;
  World::Current().clock.SetScale(0);
  std::vector<GuideStep> steps{step};
  co_await GuideThrough(std::move(steps), [] { return !IsFighting(); });
  if (IsFighting()) PlaySpeed::Instance().KeepTimeScaler();
}

Routine TutorialManager::SpearTutoEnd() {
  co_await Say(3);
  TutorialStep = kCastle;
  co_await CastleUpgradeTuto();
}

Routine TutorialManager::GuideToCastleUpgrade() {
  const int& castleLevel = PlayerProgress::Instance().castleLevel;
  if (castleLevel > 1) co_return;
  co_await GuideToPress(
      8, [] { return Hud::Instance().CastleUpgradeBtnObj.Get(); },
      [&castleLevel] { return castleLevel > 1; });
  co_await Seconds(kLookSeconds);
}

Routine TutorialManager::CastleUpgradeTuto() {
  co_await GuideToCastleUpgrade();
  TutorialStep = kHero;
  while (!IsIdleIn(View::Castle) && !IsFighting()) co_await NextFrame();
  if (!IsFighting()) co_await Say(4);
  co_await SendToBattle(9);
  if (!std::exchange(isSpeedHintShown_, true))
    ShowHint(Lang::Get().TutorialTooltip(46), WidgetTarget([] { return Hud::Instance().PlaySpeed1->object; }),
             /*delay=*/2, /*seconds=*/7);
}

Routine TutorialManager::ArrangeHeroTuto() {
  co_await Say(5);
  co_await UntilCastleIsIdle();  // here and below, the panel with the daily gift may have opened
  if (TutoHeroSelectPanel) {
    TutoHeroSelectPanel->Open();
    while (!ChooseHeroComplete) co_await NextFrame();
  }
  TutorialStep = kSkill;
  co_await UntilCastleIsIdle();
  co_await Say(100);
  co_await SkillTuto();
}

Routine TutorialManager::PlaceHero() {
  const int hero = StarterHero();
  // The hero is in the first slot, or can't be placed there because the slot is still locked.
  const auto isDone = [] {
    return CastleDeck::Instance().UnitOn(0) || !CastleDeck::Instance().IsSlotUnlocked(0);
  };
  if (hero < 0 || CastleDeck::Instance().UnitOn(0)) co_return;
  co_await GuideToCastleUpgrade();  // the upgrade opens the hero's slot
  std::vector<GuideStep> steps{{10, WidgetTarget(ButtonToFirstSlot),
                                [] {
                                  SoundManager::Instance()->SHeroPosion();
                                  Deck().TroopArrangementPanelDirectOpen(0);
                                }},
                               {11, WidgetTarget([hero] { return CardOf(hero); }),
                                [hero] {
                                  SoundManager::Instance()->SPlayUI();
                                  Deck().HeroDetailPanelOpen(hero);
                                }},
                               ButtonStep(12, [] { return Deck().heroDetail->ArrangeBtn->object; })};
  co_await GuideThrough(std::move(steps), isDone);
  co_await GuideToPress(
      13, [] { return Deck().closeBtn->object; }, [] { return !Deck().IsOpen(); });
  co_await Seconds(kLookSeconds);
}

// Repeats the lesson if the player left the game, or the battle, before he has seen the skill.
Routine TutorialManager::SkillTuto() {
  constexpr int kMaxTries = 3;  // if the player removes the hero again
  while (TutorialStep == kSkill) {
    for (int i = 0; i < kMaxTries && !CastleDeck::Instance().UnitOn(0); ++i) co_await PlaceHero();
    if (!FirstSkill()) break;
    co_await GuideToPress(14, StartButton, [] { return IsFighting() || !FirstSkill(); });
    if (!IsFighting()) continue;
    isShowingSkill_ = true;
    co_await ShowSkill();
    isShowingSkill_ = false;
    if (IsFighting()) break;
  }
  if (TutorialStep == kSkill) TutorialStep = kAfterSkill;
}

// Points at the skill as soon as it has a target. After a while, pauses the battle until the player presses
// the skill's button.
Routine TutorialManager::ShowSkill() {
  const Clock& clock = World::Current().clock;
  // The skill has been used, or can't be used any more in this battle.
  const auto isDone = [] {
    const SkillBase* skill = FirstSkill();
    return !skill || !skill->isReady || !GameFlow::Instance().isGaming;
  };
  const auto isAiming = [] {
    return SkillAiming::Instance()->IsWaitingForFinger() || SkillAiming::Instance()->IsFingerAiming();
  };
  while (!isDone() && !EnemyInSight()) co_await NextFrame();
  StopHint();
  TutorialCanvasNoMask->Point("", SpotToTouch);
  for (float elapsed = 0; !isDone() && (elapsed < kSkillHelpDelay || isAiming() || !EnemyInSight());
       elapsed += clock.delta)
    co_await NextFrame();
  TutorialCanvasNoMask->Hide();
  while (!isDone() && FirstSkill()->CheckMpEnough()) {  // again if the player cancels the skill
    co_await PauseUntilPressed(15, FirstSkillButton);
    TutorialCanvasNoMask->Point("", SpotToTouch);
    do co_await NextFrame();
    while (!isDone() && (isAiming() || !EnemyInSight()));
    TutorialCanvasNoMask->Hide();
  }
}

void TutorialManager::SkillTutoEnd() {
  TutorialStep = kFinished;
  QueueLesson(kEndOfFirstLessons);
}

}  // namespace drask
