// Brief effects that come in many colours. They end by themselves.
#pragma once

#include "engine/look/Colour.h"
#include "engine/object/Template.h"

namespace content {

// Where a shot lands.
const engine::Template& ImpactEffect(engine::Colour colour, float size);
// Where everybody within reach is struck.
const engine::Template& BurstEffect(engine::Colour colour, float reach);
// Where somebody is suddenly no more.
const engine::Template& VanishEffect(engine::Colour colour);
// Shards of mithril or gems leap out of the fallen.
const engine::Template& LeapEffect(engine::Colour colour);
// All along the castle's front.
const engine::Template& PotionEffect(engine::Colour colour);

}  // namespace content
