// Spreads the enemies along the wall: each gets a free place near its own path.
#pragma once

namespace drask {

class EnemyMoveController;

// Returns the x of that place. Compares with all other enemies: call it only once, when the enemy arrives.
float FindWallPlace(const EnemyMoveController& enemy);

}  // namespace drask
