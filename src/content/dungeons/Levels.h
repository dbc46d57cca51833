// The maps of the dungeons' levels. Each is built on first use from a ground plan and a visual style.
//
// A map's children: 0 contains the party's five start positions; 1 the enemies' spawn points, 12 or more; 2
// the position of the exit; 3 is the camera's position, with a disabled camera that holds the projection and
// the light. The map itself has the WalkableGround.
#pragma once

#include "engine/navigation/Navigation.h"
#include "engine/object/Template.h"

namespace content {

// Bonus: the bonus floors, which belong to the crypt.
enum class Dungeon : uint8_t { Crypt, Desert, Trial, Fortress, Bonus };

// The number of levels of a floor: battles one after the other, each on a map of its own.
constexpr int LevelsOf(Dungeon dungeon) { return dungeon <= Dungeon::Desert ? 3 : 1; }

// Maps are placed here, far from the valley, so that neither is ever seen from the other.
constexpr glm::vec3 kDungeonPosition{-900, 0, -900};

// Floors count from 0, levels from 1.
const engine::Template& DungeonMap(Dungeon dungeon, int floor, int level = 1);

// Stands at the end of each floor of the crypt.
const engine::Template& TreasureChest();

// Where units can walk, in the map's own coordinates.
struct WalkableGround : engine::Component {
  std::vector<engine::NavBox> boxes;
};
// The map's walkable ground in world coordinates, for a navigation mesh, with the map at `position`.
std::vector<engine::NavBox> GroundOf(const engine::Template& map,
                                     const glm::vec3& position = kDungeonPosition);

}  // namespace content
