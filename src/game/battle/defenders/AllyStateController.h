// Shows poison and broken armor on the player's own units, in the same way as on enemies.
#pragma once

#include "game/battle/enemies/EnemyStateController.h"

namespace drask {

class AllyStateController : public EnemyStateController {};

}  // namespace drask
