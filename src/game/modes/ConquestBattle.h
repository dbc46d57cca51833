// A conquest, won when all enemies in the land are dead and all their buildings are destroyed. A conversation
// runs before it, and after every conquest but the first.
#pragma once

#include "game/modes/StageBattle.h"

namespace drask {

class ConquestBattle : public StageBattle {
 public:
  explicit ConquestBattle(StageId stage);

  void OnCameraArrived() override;

 protected:
  void StartSpawning() override;
  void Celebrate() override;
  std::string ResultTitle() const override;

 private:
  engine::Routine SpawnEnemies();
  engine::Routine PlayEndConversation();  // shows the reward after it
  GroupSpawn NextGroup();
  float DetectionRange() const;

  size_t groupsLeft_;  // number of groups still to spawn; those farthest from the player's army come first
};

}  // namespace drask
