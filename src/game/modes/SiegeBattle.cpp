#include "game/modes/SiegeBattle.h"

#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/waves/GroupSpawn.h"
#include "game/core/ShowText.h"
#include "game/modes/AwayBattleScreen.h"
#include "game/modes/Fields.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

SiegeBattle::SiegeBattle(StageId stage) : StageBattle(State::Seige, fields::Seige(), stage) {}

void SiegeBattle::SetUpField() {
  StageBattle::SetUpField();
  if (buildings) hatchery_ = buildings->Child(0)->Get<EnemyHpController>();
  const AwayBattleScreen& screen = *AwayBattleScreen::Instance();
  ShowText(screen.clockText, SecondToTime(field.timeLimit));
  ShowUntilEnd(screen.clock);
  ShowStageName([this] { return fmt::format("{} - {}", Lang::Get().SiegeModeText(), stage.number); });
}

void SiegeBattle::ShowBattleInterface() {
  StageBattle::ShowBattleInterface();
  StartClock(AwayBattleScreen::Instance()->clockText);
}

void SiegeBattle::StartSpawning() {
  RunSpawner(SpawnEnemies());
  StartWinChecks();  // more groups come, but the battle is won once the hatchery is dead
}

Routine SiegeBattle::SpawnEnemies() {
  constexpr float kFirstGroupDelay = 1.5f;
  co_await Seconds(kFirstGroupDelay);
  co_await SpawnGroups([this] { return NextGroup(); });
}

GroupSpawn SiegeBattle::NextGroup() {
  constexpr float kDetectionRange = 60, kGroupInterval = 7.5f;
  GroupSpawn spawn{.position = field.landOrigin,
                   .rule = {.detectionRange = kDetectionRange, .levelForStats = landAndEnemies.levelForStats},
                   .pause = kGroupInterval};
  if (landAndEnemies.phases.empty()) return spawn;
  spawn.group = &landAndEnemies.phases[spawnedGroups_++ % landAndEnemies.phases.size()];
  EnemySpawner::Instance().AddToRemaining(*spawn.group);
  return spawn;
}

bool SiegeBattle::IsWon() const { return !hatchery_ || hatchery_->currentHp == 0; }

std::string SiegeBattle::ResultTitle() const { return Lang::Get().SiegeReward(); }

}  // namespace drask
