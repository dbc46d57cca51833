// Brief effects that come in many colours. They end by themselves.
#pragma once

#include "engine/look/Colour.h"
#include "engine/object/Template.h"

namespace content {

// Where a shot lands.
const engine::Template& ImpactEffect(engine::Colour colour, float size);
// For an explosion that hits all units within `reach`.
const engine::Template& BurstEffect(engine::Colour colour, float reach);
// A pillar of light, where a summoned unit vanishes and on enemies that certain shots hit.
const engine::Template& LightPillarEffect(engine::Colour colour);
// Shards of mithril or gems leap out of an enemy.
const engine::Template& LootEffect(engine::Colour colour);
// Light along the whole front of the castle, when a potion is used.
const engine::Template& PotionEffect(engine::Colour colour);

}  // namespace content
