// Heroes of the wall who leave it for a battle elsewhere: there they fight on foot.
#pragma once

#include "engine/object/Object.h"

namespace drask {

// Any hero of a party: alive, and with his wits about him. Who comes out of the pool next stands on the wall
// again.
void FightOnFoot(engine::Object& hero);
void ReturnToTheWall(engine::Object& hero);

}  // namespace drask
