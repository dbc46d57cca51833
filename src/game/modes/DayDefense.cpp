#include "game/modes/DayDefense.h"

#include "game/battle/Battles.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/battle/waves/GroupSpawn.h"
#include "game/battle/waves/StatisticsManager.h"
#include "game/castle/CastleManager.h"
#include "game/core/GameSignals.h"
#include "game/core/Numbers.h"
#include "game/core/PlayerProgress.h"
#include "game/core/SaveGame.h"
#include "game/items/Reward.h"
#include "game/modes/BattlePanels.h"
#include "game/modes/NewEnemyPanels.h"
#include "game/modes/SetRewardPanel.h"
#include "game/roster/CastleDeck.h"
#include "game/services/GamesServiceManager.h"
#include "game/services/OnlineServices.h"
#include "game/sound/SoundManager.h"
#include "game/stats/MithrilBonus.h"
#include "game/text/Lang.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Hud.h"
#include "game/ui/Panel.h"
#include "game/ui/PlaySpeed.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kProgressDay = 5;      // the progress bar is shown after this day
constexpr int kBackupDay = 20;       // later days begin with a save backup, unless isRepeatPlay
constexpr int kDoubleRewardDay = 6;  // from this day's win on, an advertisement can double each reward

// From this day until the random days, groups come a second further apart.
constexpr int kLateDay = 400;
constexpr int kMaxCastleLevelWithTwoSpawnPoints = 85;  // above this level, there are three
constexpr float kRandomDayExtraSeconds = 1.5f;         // added to the pause between two groups
constexpr int kDraskAlertInterval = 50;                // days; only those with random groups count

int Today() { return PlayerProgress::Instance().GetDay(); }

void ChangeDayBy(int days) { PlayerProgress::Instance().SetDayWithUIUpdate(Today() + days); }

// Days on which the player is asked to rate the game.
bool IsReviewDay(int day) { return day == 60 || day == 150; }

}  // namespace

int MithrilForWin(int day, float percent) {
  return Rounded<int>(percent * static_cast<float>(day * PlayerProgress::kMithrilForDayOne) * 0.01f);
}

int GemsForWin(int nextDay) { return std::min(nextDay / 100 + 3, 7); }

// ---- Enemies

bool DayDefense::IsRandom() const { return day_ >= std::ssize(WaveData::Instance().waves); }

void DayDefense::StartSpawning() {
  EnemySpawner& spawner = EnemySpawner::Instance();
  const bool hasNoGroups = std::ranges::count(spawner.randMon, 0) == std::ssize(spawner.randMon);
  if (IsRandom() && !options_.isRepeatPlay && (spawner.isRandMon || hasNoGroups)) spawner.PickRandomGroups();
  if (options_.isRepeatPlay) {
    spawner.numOfSpawn = spawner.EnemiesOf(day_);
    ChangeDayBy(-1);
    // Updates the skills' cool-downs: stat points may have been spent since the last battle.
    GameSignals::Instance().deployedHeroesChanged.Call();
  } else {
    CastleDeck::Instance().ResetHeroes();
  }
  if (IsReviewDay(day_ + 1)) OnlineServices::Instance().RequestReview();
  if (day_ > kBackupDay && !options_.isRepeatPlay) BackUpAtNewDay();
  GameSignals::Instance().dayBegins.Call(day_);
  RunSpawner(IsRandom() ? MonsterGeneratorLoop() : MonsterGenerator());
  // For the progress bar, a repeated day counts as the day after it, which the player has reached already.
  if (day_ + options_.isRepeatPlay <= kProgressDay) return;
  ShowUntilEnd(spawner.WaveProgress);
  spawner.WaveProgressBar(0, 1);
}

Routine DayDefense::MonsterGenerator() {
  co_await NextFrame();  // Battle::Begin finishes first
  EnemySpawner& spawner = EnemySpawner::Instance();
  const WaveData& table = WaveData::Instance();
  const WaveRow& row = table.waves[day_];
  const int phases = static_cast<int>(row.phases.size());
  spawner.BeginSpawning(EnemySpawner::LevelOnDayWithFixedEnemies(day_));
  spawner.phaseTermAlpha = day_ < kLateDay ? 0 : 1;

  if (table.ShowsNewEnemy(day_)) co_await ShowNewEnemy();
  if (table.ShowsBoss(day_) && spawner.phaseIdx < phases) co_await ShowBoss();
  else co_await NextFrame();

  PlaySpeed::Instance().ReapplyUnlessPaused();
  Dialogs::Instance().InfoAlertTextShow(Lang::Get().SurvivalDay(day_), /*duration=*/2, /*fontSize=*/100);

  co_await SpawnGroups([this] { return FixedGroup(); });
}

Routine DayDefense::MonsterGeneratorLoop() {
  co_await NextFrame();
  EnemySpawner& spawner = EnemySpawner::Instance();
  spawner.BeginSpawning(EnemySpawner::LevelOnDayWithRandomEnemies(day_));
  spawner.MoveCameraToFight();

  const int randomDays = day_ - static_cast<int>(WaveData::Instance().waves.size());
  if (randomDays % kDraskAlertInterval == 0)
    spawner.StartDraskAlertShow(randomDays / kDraskAlertInterval + 1);
  Dialogs::Instance().InfoAlertTextShow(Lang::Get().SurvivalDay(day_), /*duration=*/2, /*fontSize=*/100);
  PlaySpeed::Instance().ReapplyUnlessPaused();

  co_await SpawnGroups([this] { return RandomGroup(); });
}

// An empty group is skipped together with the group after it.
GroupSpawn DayDefense::FixedGroup() {
  EnemySpawner& spawner = EnemySpawner::Instance();
  const std::vector<EnemyGroup>& groups = WaveData::Instance().waves[day_].phases;
  const int phases = static_cast<int>(groups.size());
  GroupSpawn spawn{.nextSpawnTime = GroupSpawn::NextSpawnTime::Never,
                   .pause = spawner.phaseTerm + spawner.phaseTermAlpha};
  if (spawner.phaseIdx >= phases) return spawn;  // ShowNewEnemy or ShowBoss has spawned the only group
  if (const EnemyGroup& group = groups[spawner.phaseIdx]; group.members.empty()) {
    ++spawner.phaseIdx;
  } else {
    spawn.group = &group;
    spawn.position = spawner.RandomOfFirstSpawnPoints(
        PlayerProgress::Instance().castleLevel > kMaxCastleLevelWithTwoSpawnPoints ? 3 : 2);
  }
  spawner.WaveProgressBar(++spawner.phaseIdx, phases);
  if (spawner.phaseIdx < phases) spawn.nextSpawnTime = GroupSpawn::NextSpawnTime::AfterPause;
  return spawn;
}

GroupSpawn DayDefense::RandomGroup() {
  EnemySpawner& spawner = EnemySpawner::Instance();
  GroupSpawn spawn{.rule = {.outlined = Outlined::Flyers},
                   .pause = spawner.phaseTerm + kRandomDayExtraSeconds};
  spawn.group = spawner.GroupForRandomDays(
      (options_.isRepeatPlay ? spawner.exRandMon : spawner.randMon)[spawner.phaseIdx]);
  if (spawn.group) spawn.position = spawner.RandomOfFirstSpawnPoints(3);
  spawner.WaveProgressBar(++spawner.phaseIdx, spawner.randMonLeng);
  if (spawner.phaseIdx >= spawner.randMonLeng) spawn.nextSpawnTime = GroupSpawn::NextSpawnTime::Never;
  return spawn;
}

// The first group poses in front of the camera for a second, while a panel describes the new enemy. The next
// group is spawned only after this.
Routine DayDefense::ShowNewEnemy() {
  EnemySpawner& spawner = EnemySpawner::Instance();
  NewEnemyPanels& newEnemyPanels = NewEnemyPanels::Instance();
  const EnemyGroup& group = WaveData::Instance().waves[day_].phases[spawner.phaseIdx];
  newEnemyPanels.SetEnemyInfoPanel(day_);
  newEnemyPanels.MoveCameraAnchors(group, spawner.SpawnGroundPosition.front());
  newEnemyPanels.WaveEnemyZoomCam();
  co_await spawner.PresentGroup(group, newEnemyPanels.EnemyInfoPanel);
  co_await Seconds(1);
}

Routine DayDefense::ShowBoss() {
  EnemySpawner& spawner = EnemySpawner::Instance();
  NewEnemyPanels& newEnemyPanels = NewEnemyPanels::Instance();
  CameraViews& views = CameraViews::Instance();
  co_await Seconds(1);
  const EnemyGroup& group = WaveData::Instance().waves[day_].phases[spawner.phaseIdx];
  newEnemyPanels.SetKingInfoPanel(day_);
  newEnemyPanels.MoveCameraAnchors(group, spawner.SpawnGroundPosition.front());
  views.MoveToTargetCamBasic(newEnemyPanels.kingCamOrder == 0   ? views.KingEnemyZoomPos
                             : newEnemyPanels.kingCamOrder == 1 ? views.KingEnemyZoomPosAir
                                                                : views.RaidEnemyZoomPos);
  co_await spawner.PresentGroup(group, newEnemyPanels.KingInfoPanel);
}

// ---- The win

void DayDefense::OnWon() {
  const bool isFirstClear = CountWin();
  const int waveClearMithril = MithrilForWin(day_, MithrilPercent());
  const int earnGemNum = isFirstClear ? GemsForWin(Today()) : 0;
  SetPendingRewards({{RewardKind::Mithril, waveClearMithril}, {RewardKind::Gem, earnGemNum}});

  CastleManager::Instance()->ResetHpMp();
  SoundManager::Instance()->TriumphSound();
  SoundManager::Instance()->SPlayWaveClear();
  Battles::Instance().DestroyEnemyFunc();
  Run(OfferReward(isFirstClear), "Reward");
  GameSignals::Instance().dayWon.Call(day_);
  SaveGame();  // after `dayWon`, which may complete a lesson of the tutorial
}

bool DayDefense::CountWin() {
  EnemySpawner& spawner = EnemySpawner::Instance();
  // A repeated day advances the day counter, too: the start has lowered the counter to that day.
  const bool wasRepeat = options_.isRepeatPlay, advancesDayCounter = day_ == Today();
  // After a win, the day counter isn't rolled back: without options, DayCounterRollback() returns 0.
  options_ = {};
  if (advancesDayCounter) {
    GamesServiceManager::Instance()->ReportLbDay(Today() + 1);
    ChangeDayBy(+1);
  }
  if (!wasRepeat) {
    spawner.exRandMon = spawner.randMon;
    spawner.isRandMon = true;
  }
  const int day = Today();
  GameSignals::Instance().questActionDone.Call(QuestAction::WonDay, 1);
  if (day <= 300 && !wasRepeat && day % 10 == 0) OnlineServices::Instance().AnalyticsWaveClear(day);
  return advancesDayCounter && !wasRepeat;
}

Routine DayDefense::OfferReward(bool isFirstClear) {
  co_await PanelStack::WaitUntilQuitQuestionCloses();
  const Ref<DayDefense> battle = this;
  const auto takeReward = [battle, isFirstClear] {
    if (!battle) return;
    battle->TakeRewardAndGoHome();
    if (isFirstClear) GameSignals::Instance().wonDayRewardTakenWithoutAd.Call();
  };
  const auto watchAd = [] { GameSignals::Instance().adChosen.Call(Ad::Victory2); };
  Hud::Instance().ShowCanvases(false);
  // If the player has won the current day, Today() is already the next one.
  BattlePanels::Instance().OpenVictory(Lang::Get().Victory(), PendingRewards(), takeReward,
                                       Today() > kDoubleRewardDay ? std::function<void()>(watchAd) : nullptr);
  StatisticsManager::Instance()->ShowStatistics();
}

void DayDefense::ClaimDoubleReward() {
  DoublePendingRewards();
  TakeRewardAndGoHome();
}

void DayDefense::TakeRewardAndGoHome() {
  Give(TakePendingRewards());
  SaveLocally();  // the reward isn't lost if the game crashes
  TroopOrders::Instance().CommandTanker(TroopOrder::Stop);
  SoundManager::Instance()->SPlayUI();
  GoHome();
  if (IsReviewDay(Today())) OnlineServices::Instance().ShowReview();
}

// ---- No win

void DayDefense::OnLostOrLeft() {
  if (!options_.isRepeatPlay && IsRandom())
    EnemySpawner::Instance().isRandMon = false;  // the next try has the same groups
  const int rollback = DayCounterRollback();
  options_ = {};  // so that saving the game doesn't add the rollback again
  if (rollback != 0) ChangeDayBy(rollback);
}

}  // namespace drask
