// An enemy that never minds the defenders: it rolls straight on until the castle is in range, and bombards
// it.
#pragma once

#include "game/battle/enemies/EnemyMoveController.h"

namespace drask {

class EnemyCatapultMoveController : public EnemyMoveController {
 public:
  void OnStep() override;
  void MoveToCastle() override;
  void AttackCastle() override { StormCastle(); }
};

}  // namespace drask
