// The lights, sparks and smoke around fighting units.
#pragma once

namespace content {

// Tells the rules which looks to put on the frozen, the poisoned, the healed …
void InstallUnitEffects();

}  // namespace content
