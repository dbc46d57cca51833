// A siege: the Drask's hatchery, which never stops spawning enemies, has to be destroyed before the time runs
// out.
#pragma once

#include "game/modes/StageBattle.h"

namespace drask {

class SiegeBattle : public StageBattle {
 public:
  explicit SiegeBattle(StageId stage);

  void SetUpField() override;

 protected:
  void SetView() override;
  void StartSpawning() override;
  bool IsWon() const override;
  std::string ResultTitle() const override;
  bool PaysDouble() const override { return true; }

 private:
  engine::Routine Hatch();
  GroupSpawn NextGroup();

  engine::Ref<EnemyHpController> hatchery_;
  size_t sentGroups_ = 0;
};

}  // namespace drask
