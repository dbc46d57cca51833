#include "game/modes/InfinityDefense.h"

#include "engine/object/Show.h"
#include "game/battle/Battles.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/battle/waves/GroupSpawn.h"
#include "game/core/GameSignals.h"
#include "game/core/Numbers.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Price.h"
#include "game/core/SaveGame.h"
#include "game/core/ShowText.h"
#include "game/items/Reward.h"
#include "game/modes/InfinityScreen.h"
#include "game/modes/SetInfinityRewardUI.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/DeckPanel.h"
#include "game/services/GamesServiceManager.h"
#include "game/stages/StageProgress.h"
#include "game/text/Lang.h"
#include "game/text/TextPattern.h"
#include "game/ui/Dialogs.h"
#include "game/ui/PlaySpeed.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kCheckpointGems = 20;       // the reward for reaching a checkpoint for the first time
constexpr int kCheckpointPrice = 30;      // gems, to start after the highest checkpoint
constexpr int kGroupsPerRandomStage = 4;  // after the stages with fixed groups
constexpr float kPauseReduction = 2;      // seconds less between two groups than on a normal day
constexpr float kBannerSeconds = 1.5f;

const std::vector<EnemyGroup>* FixedStage(int stage) {
  const auto& stages = InfinityWaveData::Instance().waves;
  return stage < std::ssize(stages) ? &stages[stage].phases : nullptr;
}

}  // namespace

// ---- The start

void InfinityDefense::InfinityCheckPoint() {
  if (Battles::Instance().Running() || IsDeckPanelOpen()) return;
  const int checkpoint = StageProgress::Instance()->infinityCriteria2;
  if (checkpoint < 1) return InfiStart(0);
  const Lang& lang = Lang::Get();
  const Price price{Currency::Gem, kCheckpointPrice};
  Dialogs::Instance().SimplePanel(
      fmt::format("{} {} {}", checkpoint * kStagesPerCheckpoint, lang.DayText(), lang.CheckPoint()),
      fmt::format("{}\n\n<color=#00AEFF>{}</color> {}", lang.PayCheckPoint(), price.amount,
                  SingularOrPluralNameOf({RewardKind::Gem, price.amount})),
      [checkpoint, price] {
        if (Pay(price, ShortageNotice::Toast)) InfiStart(checkpoint * kStagesPerCheckpoint);
      },
      [] { InfiStart(0); });
}

void InfinityDefense::InfiStart(int stage) {
  if (!Battles::Instance().Running()) Battles::Instance().Prepare<InfinityDefense>(stage).Start();
}

void InfinityDefense::ShowBattleInterface() {
  HomeBattle::ShowBattleInterface();
  EnemySpawner& spawner = EnemySpawner::Instance();
  ShowText(spawner.MonsterNumText, "0");
  ShowUntilEnd(spawner.MonsterNum);
  InfinityScreen::Instance()->SetInfinityDay(Day());
}

void InfinityDefense::StartSpawning() {
  CastleDeck::Instance().ResetHeroes();
  PlaySpeed::Instance().KeepTimeScaler();
  Dialogs::Instance().InfoAlertInfiTextShow(Lang::Get().SurvivalDay(Day()), kBannerSeconds, /*fontSize=*/100);
  RunSpawner(InfiMonGenerator());
  EnemySpawner::Instance().MoveCameraToFight();
}

// ---- Enemies

int InfinityDefense::StageLevel() const {
  return pace_ == Pace::Continuous ? 10 * infinityStage + 10 : 7 * infinityStage + 1;
}

Routine InfinityDefense::InfiMonGenerator() {
  co_await NextFrame();
  EnemySpawner& spawner = EnemySpawner::Instance();
  spawner.BeginSpawning(StageLevel());
  co_await SpawnGroups([this] { return NextGroup(); });
}

// An empty group is skipped together with the group after it.
GroupSpawn InfinityDefense::NextGroup() {
  EnemySpawner& spawner = EnemySpawner::Instance();
  if (spawner.phaseIdx > 0 && IsStageSpawned())
    EnterNextStage();  // only with Pace::StageByStage, once all enemies of the stage are dead
  spawner.SetEnemyLevel(StageLevel());
  GroupSpawn spawn{.rule = {.outlined = Outlined::Flyers}, .pause = spawner.phaseTerm - kPauseReduction};
  const std::vector<EnemyGroup>* fixedGroups = FixedStage(infinityStage);
  const auto& randomStages = InfinityWaveDataLoop::Instance().waves;
  const std::vector<EnemyGroup>* groups = fixedGroups            ? fixedGroups
                                          : randomStages.empty() ? nullptr
                                                                 : &randomStages[0].phases;
  if (groups && !groups->empty()) {
    const int index =
        fixedGroups ? spawner.phaseIdx : World::Current().random.Int(static_cast<int>(groups->size()));
    const EnemyGroup& group = (*groups)[index];
    if (group.members.empty()) ++spawner.phaseIdx;
    else spawn.group = &group, spawn.position = spawner.RandomOfFirstSpawnPoints(3);
  }
  ++spawner.phaseIdx;
  if (!IsStageSpawned()) return spawn;
  if (pace_ == Pace::Continuous) {
    EnterNextStage();
  } else {
    spawn.nextSpawnTime = GroupSpawn::NextSpawnTime::WhenNoEnemyIsLeft;
    spawn.pause = 0;
  }
  return spawn;
}

bool InfinityDefense::IsStageSpawned() const {
  const std::vector<EnemyGroup>* stage = FixedStage(infinityStage);
  return EnemySpawner::Instance().phaseIdx >=
         (stage ? static_cast<int>(stage->size()) : kGroupsPerRandomStage);
}

void InfinityDefense::EnterNextStage() {
  EnemySpawner::Instance().phaseIdx = 0;
  ++infinityStage;
  InfinityScreen::Instance()->SetInfinityDay(Day());
  if (pace_ == Pace::StageByStage)
    Dialogs::Instance().InfoAlertTextShow(Lang::Get().SurvivalDay(Day()), kBannerSeconds, /*fontSize=*/100);
  if (Day() % kStagesPerCheckpoint == 0) ReachCheckpoint();
}

void InfinityDefense::ReachCheckpoint() {
  StageProgress& progress = *StageProgress::Instance();
  const Lang& lang = Lang::Get();
  Dialogs::Instance().InfoAlertInfiTextShow(lang.SurvivalDay(Day()), kBannerSeconds, /*fontSize=*/100);
  progress.MaxInfStage2 = std::max(progress.MaxInfStage2, Day());
  // Reported here, because the end of the run reports a day only if it is a new high score.
  GamesServiceManager::Instance()->ReportLbInfinity(Day());
  if (const int checkpoint = Day() / kStagesPerCheckpoint; progress.infinityCriteria2 < checkpoint) {
    progress.infinityCriteria2 = checkpoint;
    Dialogs::Instance().AlertTextShow(
        lang.NotiCheckPoint() + "\n" +
        FillPattern(lang.acquired(), {{"goods", fmt::format("{} {}", lang.Gem(), kCheckpointGems)}}));
    Grant({RewardKind::Gem, kCheckpointGems});
  }
  GameSignals::Instance().questActionDone.Call(QuestAction::ReachedCheckpointOrHighScore, 1);
  // A run can last long: groups without enemies are removed.
  for (Object* group : EnemySpawner::Instance().EnemyContainer->Children())
    if (group->Children().empty()) World::Current().Destroy(group);
}

// ---- The end

// The reward counts from now on, even if the player quits before its panel opens.
void InfinityDefense::OnLost() {
  HomeBattle::OnLost();
  if (SetInfinityRewardUI* panel = PanelOf<SetInfinityRewardUI>()) {
    panel->ShowRun(EnemySpawner::Instance().NumDeathEnemy, Day());
    SetPendingRewards({{RewardKind::Mithril, SaturatingCast<int64_t>(panel->myth)}});
  }
  GameSignals::Instance().questActionDone.Call(QuestAction::RanInfinity, 1);
  SaveGame();
}

void InfinityDefense::ShowDefeat() { Show(PanelOf<SetInfinityRewardUI>()); }

void InfinityDefense::RestoreAfterBattle() {
  InfinityScreen::Instance()->SetInfinityDay(0);
  HomeBattle::RestoreAfterBattle();
  SaveLocally();  // keeps what was earned if the game crashes
}

}  // namespace drask
