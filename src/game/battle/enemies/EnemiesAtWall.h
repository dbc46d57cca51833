// Spreads the enemies of each group along the wall: each enemy gets a free place near its own path.
#pragma once

namespace drask {

class EnemyMoveController;

// Returns the x of a free place. Slow, since it compares with the whole group: call it only when the enemy
// arrives.
float FindWallPlace(const EnemyMoveController& enemy);

}  // namespace drask
