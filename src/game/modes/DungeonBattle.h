// One battle on a dungeon's floor. A floor of the crypt or the desert takes three battles, one after the
// other: in each, the party kills the enemies and reaches the exit. On trial and bonus floors, the party
// holds out until the time is up; in the fortress, it must kill the boss.
#pragma once

#include "game/modes/StageBattle.h"

namespace drask {

struct GroupSpawn;

class DungeonBattle : public StageBattle {
 public:
  explicit DungeonBattle(StageId stage, int battleInStage = 1);

  const int battleInStage;  // from 1

  void SetUpField() override;

 protected:
  void ShowBattleInterface() override;
  void StartSpawning() override;
  void StartFight() override;
  bool IsWon() const override;
  void OnTimeLimit() override;
  void OnWon() override;
  void RestoreAfterBattle() override;

  BattleResults GetBattleResults() const override;
  std::string ResultTitle() const override;

 private:
  engine::Routine Spawn();
  void SpawnFortressBoss();
  GroupSpawn NextGroupInOrder();  // each group at its own spawn point
  GroupSpawn NextRandomGroup();   // random groups, until the end
  const EnemyGroup* RandomGroup() const;
  GroupSpawn PrepareSpawn(const EnemyGroup* group, int spawnPoint);
  bool HasSeveralBattles() const;                    // true in the crypt and the desert
  std::string StageName(char charAfterTitle) const;  // "CRYPT 1 - 2"; charAfterTitle: ' ' or '\n'
  bool IsAtExit() const;
  void StartNextBattle();

  int spawnedGroups_ = 0;
};

}  // namespace drask
