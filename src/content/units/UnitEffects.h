// The lights, sparks and smoke around fighting units.
#pragma once

namespace content {

// Sets the effects that the rules show for frozen, poisoned, healed … units.
void InstallUnitEffects();

}  // namespace content
