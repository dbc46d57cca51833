// The dungeons' levels: their maps, built from ground plans and looks on first use.
//
// A map's children: 0 the party's five entries; 1 the enemies' places, 12 or more; 2 the exit, its first
// child; 3 the camera's anchor, with a disabled camera that holds the lens and the light of the place. The
// root has the WalkableGround.
#pragma once

#include "engine/navigation/Navigation.h"
#include "engine/object/Template.h"

namespace content {

enum class Dungeon : uint8_t { Crypt, Desert, Trial, Fortress, Bonus };

// The levels of a floor: battles one after the other, each on a map of its own.
constexpr int LevelsOf(Dungeon dungeon) { return dungeon <= Dungeon::Desert ? 3 : 1; }

// Maps are placed here, far from the valley, so that neither is ever seen from the other.
constexpr glm::vec3 kDungeonPlace{-900, 0, -900};

// Floors count from 0, levels from 1.
const engine::Template& DungeonMap(Dungeon dungeon, int floor, int level = 1);

// Stands at the end of the crypt's floors.
const engine::Template& TreasureChest();

// In the map's own coordinates.
struct WalkableGround : engine::Component {
  std::vector<engine::NavBox> boxes;
};
// The same in world coordinates, for a navigation mesh, with the map at `place`.
std::vector<engine::NavBox> GroundOf(const engine::Template& map, const glm::vec3& place = kDungeonPlace);

}  // namespace content
