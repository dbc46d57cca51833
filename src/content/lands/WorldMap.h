// The two world maps, of the continent and of the sieges: their pictures, and where each stage lies on them.
// The panel's builder puts a map into its scroll view, and a marker on each position.
#pragma once

#include <span>

#include "engine/object/Object.h"

namespace content {

// In canvas units; positions are measured from a map's lower left corner, y up.
constexpr glm::vec2 kMapSize{1800, 900};

std::span<const glm::vec2> ConquestPositions();  // the last one has no stage yet
std::span<const glm::vec2> RaidPositions();
std::span<const glm::vec2> EventPositions();
std::span<const glm::vec2> DungeonPositions();
std::span<const glm::vec2>
SiegePositions();  // 100 positions, from the border to the middle of the Drask's land

// Adds the map, with its frame, at the object's lower left corner.
engine::Object& AddContinentMap(engine::Object& parent);
engine::Object& AddSiegeMap(engine::Object& parent);

// Starts to make the meshes of both maps, which takes a while, before the player opens them.
void PrepareMapMeshes();

}  // namespace content
