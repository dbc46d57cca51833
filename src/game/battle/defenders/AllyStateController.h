// The state colours and the armor mark of the player's own units: the same as the enemies'.
#pragma once

#include "game/battle/enemies/EnemyStateController.h"

namespace drask {

class AllyStateController : public EnemyStateController {};

}  // namespace drask
