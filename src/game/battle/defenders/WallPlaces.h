// Enemies storm the wall on its whole breadth: each finds a stretch of it near its own way where nobody of
// its kind stands yet.
#pragma once

namespace drask {

class EnemyMoveController;

// Sideways along the wall. Looks at everybody once, so an enemy asks only when it arrives.
float FindWallPlace(const EnemyMoveController& enemy);

}  // namespace drask
