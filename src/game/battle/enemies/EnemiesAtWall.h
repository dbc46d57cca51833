// Spreads the enemies along the wall: each one gets a free place near its own path.
#pragma once

namespace drask {

class EnemyMoveController;

// Returns the x of a free place. Slow, since it compares with all enemies: call it only when the enemy
// arrives.
float FindWallPlace(const EnemyMoveController& enemy);

}  // namespace drask
