// Heroes of the wall who leave it for a battle elsewhere: there they fight on foot.
#pragma once

#include "engine/object/Object.h"

namespace drask {

// The heroes of a party, alive and with their wits about them: each has from now on what the others do for
// those on foot. Who comes out of the pool next stands on the wall again.
void FightOnFoot(std::span<const engine::Ref<engine::Object>> party);
void ReturnToTheWall(engine::Object& hero);

}  // namespace drask
