// An enemy that ignores the defenders: it rolls straight on until the castle is in range, and shoots at it.
#pragma once

#include "game/battle/enemies/EnemyMoveController.h"

namespace drask {

class EnemyCatapultMoveController : public EnemyMoveController {
 public:
  void OnStep() override;
  void MoveToCastle() override;
  void AttackCastle() override { ApproachOrStrikeWall(); }
};

}  // namespace drask
