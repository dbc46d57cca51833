// Starts the later lessons: follows the signals of what the player reaches, buys or opens for the first time.
#include "game/battle/Battles.h"
#include "game/boxes/BoxPanel.h"
#include "game/boxes/HeroCards.h"
#include "game/core/GameConstants.h"
#include "game/core/GameSignals.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Unlocks.h"
#include "game/intro/TutorialManager.h"
#include "game/items/Reward.h"
#include "game/items/SmithPanel.h"
#include "game/modes/WorldMapPanel.h"
#include "game/quests/QuestManager.h"
#include "game/text/Lang.h"
#include "game/town/TownBuildings.h"
#include "game/troops/TroopUpgrades.h"
#include "game/ui/Hud.h"
#include "game/ui/Panel.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kHoldPositionHintDay = 12, kPotionHintDay = 51;
// The lessons on towers, dungeons and mythic items depend on these levels of the castle, the front troop and
// the player.
constexpr int kTowerCastleLevel = 168;
constexpr int kDungeonTroopLevel = 100;
constexpr int kMythicUserLevel = 9;

Object* ObjectOf(const Component* button) { return button ? button->object : nullptr; }

// Queued before the lessons after a win: in this moment a panel or a battle may open, and the lessons then
// wait until it is closed or over.
Routine ShortPause() { co_await Seconds(0.1f); }

}  // namespace

void TutorialManager::FollowSignals() {
  const PlayerProgress& levels = PlayerProgress::Instance();
  frontTroopLevel_ = levels.frontTroopLevel;
  castleLevel_ = levels.castleLevel;
  ownsSmith_ = TownBuildings::Instance().Owns(building::Smith);
  GameSignals& signals = GameSignals::Instance();
  signals.dayBegins.Add(object, [this](int day) { ShowHintOfDay(day); });
  signals.dayWon.Add(object, [this](int) { OnDayWon(); });
  signals.returnedAfterDefeat.Add(object, [this] {
    const Object* repeat = ObjectOf(Hud::Instance().RepeatDefenseBtn);  // hidden in the infinity mode
    if (repeat && repeat->IsActive() && std::exchange(firstGameOver, 1) == 0) QueueLesson(kRepeatWonDay);
  });
  signals.upgradesChanged.Add(object, [this] { WatchUpgrades(); });
  Battles::Instance().onBegin.Add(object, [this] { JoystickTuto(); });
  // Lessons wait for the end of a hint, and after the battle the player doesn't see its hint any more.
  signals.playerLeftBattle.Add(object, [this] { StopHint(); });
  CameraViews::Instance().onShown.Add(object, [this](View view) { WatchView(view); });
  PanelStack::Instance()->onOpenedOrClosed.Add(
      object, [this](const Panel& panel, bool isOpen) { WatchPanel(panel, isOpen); });
}

// The lessons due after a win are stored at once, so that none is lost if the player leaves the game now.
// They start when the player sees the castle and neither a battle nor a panel is open.
void TutorialManager::OnDayWon() {
  QueueLesson(ShortPause);
  ContinueFirstLessonsAfterWin();
  QueueLessonsOfNewDay();
}

// Explains what is new on the next day and on the days that were skipped before it.
void TutorialManager::QueueLessonsOfNewDay() {
  // `previousDay` is at most day - 1: if a won day is repeated, the lessons of the day after it come again.
  const int day = PlayerProgress::Instance().GetDay(),
            previousDay = std::min(std::exchange(day_, day), day - 1);
  const struct {
    int day;
    Topic topic;
    bool isNeeded = true;
  } milestones[] = {{lesson_day::GrowHero, kHeroUpgrade, IsFirstHeroAtLevel1()},
                    {lesson_day::Mine, kMine, !TownBuildings::Instance().Owns(building::Mine)},
                    {lesson_day::Infinity, kInfinity},
                    {lesson_day::Raid, kRaid}};
  // On the day of GrowHero, quests and stat points are never explained, even if no other lesson is due.
  bool hasLessonToday = day == lesson_day::GrowHero;
  for (const auto& milestone : milestones)
    if (milestone.isNeeded && previousDay < milestone.day && day >= milestone.day) {
      QueueLesson(milestone.topic);
      hasLessonToday = true;
    }
  if (ExplainNewFeatures() || hasLessonToday) return;
  if (day >= lesson_day::Quests && isQuestTutoShow == 0 && QuestManager::HasRewardToClaim()) {
    isQuestTutoShow = 1;
    return QueueLesson(kQuests);
  }
  if (std::exchange(statTutoInit, false)) QueueLesson(kUserStat);
}

// Queues a lesson for each feature in this table that is open and was never explained; older saves may be
// past the day on which it opened. True if a lesson was queued.
bool TutorialManager::ExplainNewFeatures() {
  struct Row {
    Feature feature;
    int TutorialManager::*isExplained;
    Topic topic;
  };
  constexpr Row kRows[] = {{Feature::DaySelector, &TutorialManager::isJumpTutoShow, kDaySelector},
                           {Feature::TownDefense, &TutorialManager::isTdTutoShow, kTownDefense}};
  bool hasLessonToday = false;
  for (const Row& row : kRows)
    if (IsFeatureOpen(row.feature) && this->*row.isExplained == 0) {
      this->*row.isExplained = 1;
      QueueLesson(row.topic);
      hasLessonToday = true;
    }
  return hasLessonToday;
}

void TutorialManager::ShowHintOfDay(int day) {
  const Hud& hud = Hud::Instance();
  if (day >= kPotionHintDay && std::exchange(isPotionTutoShow, 1) == 0)
    return ShowHint(Lang::Get().NotiPotion(), WidgetTarget([&hud] { return ObjectOf(hud.HpPotionBtn); }),
                    /*delay=*/0, /*seconds=*/3);
  if (day == kHoldPositionHintDay && !std::exchange(isHoldPositionHintShown_, true))
    ShowHint(Lang::Get().TutorialTooltip(47), WidgetTarget([&hud] { return ObjectOf(hud.CommandHold); }),
             /*delay=*/2, /*seconds=*/5);
}

void TutorialManager::WatchUpgrades() {
  const PlayerProgress& levels = PlayerProgress::Instance();
  const int oldFrontTroopLevel = std::exchange(frontTroopLevel_, levels.frontTroopLevel);
  const int oldCastleLevel = std::exchange(castleLevel_, levels.castleLevel);
  const bool hadSmith = std::exchange(ownsSmith_, TownBuildings::Instance().Owns(building::Smith));
  const int gainedLevels = std::max(frontTroopLevel_ - oldFrontTroopLevel, castleLevel_ - oldCastleLevel);
  if (gainedLevels > TroopUpgrades::kBatchLevels) return;  // a saved game was loaded
  const auto hasReached = [&](int level) { return oldFrontTroopLevel < level && frontTroopLevel_ >= level; };
  if (hasReached(kMinTroopLevelForTankers)) QueueLesson(kTanker);
  if (hasReached(GameConstants::ConquerEntranceLevel)) {
    QueueLesson(kConquest);
    SetLessonPending(kWorldMap, true);  // it starts when the player opens the map
  }
  if (hasReached(GameConstants::SeigeEntranceLevel)) QueueLesson(kSiege);
  if (oldCastleLevel < kTowerCastleLevel && castleLevel_ >= kTowerCastleLevel) QueueLesson(kTower);
  if (!hadSmith && ownsSmith_) ExplainNow(kSmith);
  if (IsFeatureOpen(Feature::LineUp) && oldFrontTroopLevel != frontTroopLevel_ &&
      std::exchange(isFormationTutoShow, 1) == 0)
    ShowHint(Lang::Get().FormationTooltip(), WidgetTarget([] { return ObjectOf(Hud::Instance().LineUpBtn); }),
             /*delay=*/0, /*seconds=*/3);
}

// Lessons that belong to a panel start when it opens.
void TutorialManager::WatchPanel(const Panel& panel, bool isOpen) {
  if (dynamic_cast<const BoxPanel*>(&panel)) {
    if (isOpen && !std::exchange(firstBoxPanelOpen, true)) {
      Grant({RewardKind::LegendBox});  // a new game starts with the other two boxes of hero cards
      SetLessonPending(kBoxHall, true);
    }
    if (isOpen && IsLessonPending(kBoxHall)) ExplainNow(kBoxHall);
    if (!isOpen && firstGetHeroCard == 1) {
      firstGetHeroCard = 2;
      ExplainNow(kHeroCards);
    }
  }
  // Without a blacksmith the same panel is the inventory.
  if (isOpen && dynamic_cast<const SmithPanel*>(&panel) && TownBuildings::Instance().Owns(building::Smith)) {
    const bool isFirst = std::exchange(isCombineMythicTutoShow, 1) == 0;
    if (IsLessonPending(kMythicItems) || (isFirst && PlayerProgress::Instance().userLevel > kMythicUserLevel))
      ExplainNow(kMythicItems);
  }
  if (isOpen && dynamic_cast<const WorldMapPanel*>(&panel)) {
    if (IsLessonPending(kWorldMap)) return ExplainNow(kWorldMap);
    const bool isFirst = isDungeonTutoShow == 1;
    if (isFirst) isDungeonTutoShow = 2;
    if (isFirst || IsLessonPending(kDungeonOnMap)) ExplainNow(kDungeonOnMap);
  }
}

// The first lesson on dungeons starts in the town, unless a queued lesson runs or waits.
void TutorialManager::WatchView(View view) {
  if (view != View::Town || lessonQueueRoutine_.IsRunning()) return;
  const bool isFirst = isDungeonTutoShow == 0 && IsFeatureOpen(Feature::Dungeon) &&
                       PlayerProgress::Instance().frontTroopLevel > kDungeonTroopLevel;
  if (isFirst) isDungeonTutoShow = 1;
  if (isFirst || IsLessonPending(kDungeon)) ExplainNow(kDungeon);
}

}  // namespace drask
