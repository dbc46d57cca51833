// An enemy that ignores the defenders: it goes straight on until it can attack the castle.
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
