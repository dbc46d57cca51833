// One level of a dungeon's floor. Crypt and desert floors have three levels: the party kills the enemies and
// reaches the exit. On trial and bonus floors it holds out until the time is up; in the fortress it must kill
// the commander.
#pragma once

#include "game/modes/StageBattle.h"

namespace drask {

struct GroupSpawn;

class DungeonBattle : public StageBattle {
 public:
  explicit DungeonBattle(StageId stage, int level = 1);

  const int level;

  void SetUpField() override;

 protected:
  void ShowBattleInterface() override;
  void StartSpawning() override;
  void StartFight() override;
  bool IsWon() const override;
  void OnTimeLimit() override;
  void OnWon() override;
  void RestoreAfterBattle() override;

  BattleCounts KillsAndEarnings() const override;
  std::string ResultTitle() const override;

 private:
  engine::Routine Spawn();
  void SpawnCommander();
  GroupSpawn NextGroupInOrder();  // each group at its own spawn point
  GroupSpawn NextRandomGroup();   // random groups, until the end
  const EnemyGroup* RandomGroup() const;
  GroupSpawn PrepareSpawn(const EnemyGroup* group, int spawnPoint);
  bool HasSeveralLevels() const;                     // true in the crypt and the desert
  std::string StageName(char charAfterTitle) const;  // "Crypt 1 - 2"
  bool IsAtExit() const;
  void EnterNextLevel();

  int spawnedGroups_ = 0;
};

}  // namespace drask
