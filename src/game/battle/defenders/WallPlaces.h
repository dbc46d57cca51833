// Spreads the enemies along the wall: each gets a free place near its own path.
#pragma once

namespace drask {

class EnemyMoveController;

// The x of that place. Compares with all other enemies: call it only once, on arrival.
float FindWallPlace(const EnemyMoveController& enemy);

}  // namespace drask
