// The height of the rock around a dungeon's rooms: high behind a room, low where it would hide the floor from
// the camera, and falling off into the dark.
#pragma once

#include "content/dungeons/GroundPlan.h"

namespace content {

// A pseudorandom number from 0 to 1, always the same for a place and a salt.
float Hash(int x, int z, int salt);

// Places are given by x and z.
class RockField {
 public:
  static constexpr float kTall = 5;  // where a room's back wall stands
  static constexpr int kDeep = 3;    // cells; beyond them there is only darkness
  static constexpr float kFar = kDeep * kCell;

  explicit RockField(const GroundPlan& plan) : plan_(plan) {}

  float Height(glm::vec2 at) const;
  float FromFloor(glm::vec2 at) const;  // 0 at its edge, kFar at most

 private:
  glm::ivec2 CellAt(glm::vec2 at) const;
  bool IsOpenAt(glm::vec2 at) const;
  bool IsNearEdge(glm::vec2 at) const;
  bool IsStep(glm::vec2 at) const;
  glm::vec2 WayToFloor(glm::vec2 at) const;
  float ToFloorAlong(glm::vec2 at, float way) const;

  const GroundPlan& plan_;
};

}  // namespace content
