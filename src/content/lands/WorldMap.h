// The map behind the portal, a page of an atlas: where every stage lies, and the painted land below them. Who
// builds the panel lays a sheet into its scroll view and puts the markers on the places.
#pragma once

#include <span>

#include "engine/object/Object.h"

namespace content {

// In canvas units; places count from a sheet's lower left corner, y up.
constexpr glm::vec2 kMapSheet{1800, 900};

std::span<const glm::vec2> ConquestPlaces();  // one more than there are; nobody can go there yet
std::span<const glm::vec2> RaidPlaces();
std::span<const glm::vec2> EventPlaces();
std::span<const glm::vec2> DungeonPlaces();
std::span<const glm::vec2> SiegePlaces();  // 100, from the border to the heart of their land

// Puts the sheet, with its frame, at the object's lower left corner.
engine::Object& LayContinent(engine::Object& parent);
engine::Object& LaySiegeLand(engine::Object& parent);

// Both sheets take a while to draw: begins with it before they are opened.
void DrawAhead();

}  // namespace content
