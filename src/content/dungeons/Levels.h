// The dungeons' levels: one map for each battle, built on first use from a ground plan and a visual style.
//
// A map's children: 0 contains the party's five start positions; 1 the enemies' spawn points, 12 or more; 2
// the position of the exit; 3 has a disabled camera that holds the projection and the light. The map itself
// has the WalkableGround.
#pragma once

#include "engine/navigation/Navigation.h"
#include "engine/object/Template.h"

namespace content {

// Bonus: the bonus floors, which belong to the crypt.
enum class Dungeon : uint8_t { Crypt, Desert, Trial, Fortress, Bonus };

// A floor's battles follow one another, each on a map of its own.
constexpr int BattlesPerFloor(Dungeon dungeon) { return dungeon <= Dungeon::Desert ? 3 : 1; }

// Maps are placed here, far from the valley, so that neither is ever seen from the other.
constexpr glm::vec3 kDungeonPosition{-900, 0, -900};

// `floor` counts from 0; `battleInStage` is the number of the battle on that floor, from 1.
const engine::Template& DungeonMap(Dungeon dungeon, int floor, int battleInStage = 1);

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
