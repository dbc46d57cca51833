// The lights, sparks and smoke around fighting units.
#pragma once

#include "engine/look/Colour.h"
#include "engine/object/Template.h"

namespace content {

// Tells the rules which looks to put on the frozen, the poisoned, the healed …
void InstallUnitEffects();

// Out of the giants of the events, at each blow.
const engine::Template& MithrilLeapEffect();
const engine::Template& GemLeapEffect();
// A bomber's end.
const engine::Template& BlastEffect();
// Where a shot lands.
const engine::Template& ImpactEffect(engine::Colour colour, float size);

}  // namespace content
