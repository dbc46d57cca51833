// The world map: the place of every stage, and the painted land below. The panel's builder puts a sheet into
// its scroll view, and the markers on the places.
#pragma once

#include <span>

#include "engine/object/Object.h"

namespace content {

// In canvas units; places count from a sheet's lower left corner, y up.
constexpr glm::vec2 kMapSheet{1800, 900};

std::span<const glm::vec2> ConquestPlaces();  // the last one has no stage yet
std::span<const glm::vec2> RaidPlaces();
std::span<const glm::vec2> EventPlaces();
std::span<const glm::vec2> DungeonPlaces();
std::span<const glm::vec2> SiegePlaces();  // 100, from the border to the middle of the Drask's land

// Puts the sheet, with its frame, at the object's lower left corner.
engine::Object& AddContinentSheet(engine::Object& parent);
engine::Object& AddSiegeSheet(engine::Object& parent);

// Starts to make the meshes of both sheets, which takes a while, before they are opened.
void PrepareMapMeshes();

}  // namespace content
