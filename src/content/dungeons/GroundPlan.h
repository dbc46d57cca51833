// The ground plan of a dungeon level: its floor, entry and exit, and where enemies appear. Each letter is a
// cell, and a space is rock; the first row is the far end:
//
//   .  floor     ~  a pit     o  a pillar     s  another obstacle
//   @  the party's entry      X  the exit     1 to 9, a to d  the enemies' spawn points, in order
#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/navigation/Navigation.h"

namespace content {

constexpr float kCellSize = 5.5f, kHalfCell = kCellSize / 2;  // in world units

class GroundPlan {
 public:
  using Rows = std::span<const std::string_view>;
  explicit GroundPlan(Rows rows, bool isMirrored = false);

  int Width() const { return width_; }
  int Depth() const { return static_cast<int>(rows_.size()); }
  // `x` counts from a row's start, `z` from the near end; everything outside is rock.
  char At(int x, int z) const;
  bool IsInRoom(int x, int z) const { return At(x, z) != ' '; }  // all cells except rock
  // The middle of a cell; the origin is the middle of the whole plan.
  glm::vec3 Middle(int x, int z) const;

  glm::vec3 entry{0}, exit{0};
  // At least `kSpawnPoints`; if the letters mark fewer, the others are spread over the floor.
  static constexpr int kSpawnPoints = 12;
  std::vector<glm::vec3> spawns;

  std::vector<engine::NavBox> NavigationBoxes() const;  // the walkable ground, and the obstacles on it

 private:
  bool IsFreeFloor(int x, int z) const;
  void ReadMarks();
  void AddMissingSpawns();

  std::vector<std::string> rows_;  // the near end first
  int width_ = 0;
};

}  // namespace content
