// The height of the rock around a dungeon's rooms: high behind a room, low where it would hide the floor from
// the camera, and falling off into the dark.
#pragma once

#include "content/dungeons/GroundPlan.h"

namespace content {

// A pseudorandom number from 0 to 1, always the same for a point and a salt.
float RandomAtPoint(int x, int z, int salt);

// Positions are seen from above: their `y` is the world's z.
class RockHeightMap {
 public:
  static constexpr float kWallHeight = 5;  // of a room's back wall
  static constexpr int kRockCells = 3;     // width of the rock around the floor; beyond it all is dark
  static constexpr float kMaxDistance = kRockCells * kCellSize;

  explicit RockHeightMap(const GroundPlan& plan) : plan_(plan) {}

  float Height(glm::vec2 position) const;
  float DistanceToFloor(glm::vec2 position) const;  // 0 on the floor, kMaxDistance at most

 private:
  glm::ivec2 CellAt(glm::vec2 position) const;
  bool IsInRoom(glm::vec2 position) const;
  bool IsEdgeTowardsCamera(glm::vec2 position) const;
  bool IsBetweenEdgesTowardsCamera(glm::vec2 position) const;
  glm::vec2 VectorToFloor(glm::vec2 position) const;
  // `direction` is 1 away from the camera, and -1 towards it.
  float DistanceToFloorAlongZ(glm::vec2 position, float direction) const;

  const GroundPlan& plan_;
};

}  // namespace content
