// The lights, sparks and smoke around fighting units.
#pragma once

namespace content {

// Sets the effects that the game shows on units that are frozen, poisoned, healed and so on.
void InstallUnitEffects();

}  // namespace content
