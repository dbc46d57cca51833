// Finds the way through a dungeon's rooms, for the simulated player.
#pragma once

#include <glm/glm.hpp>
#include <vector>

namespace drask {

class WayFinder {
 public:
  // Stores which ground around `middle` can be walked on now.
  explicit WayFinder(const glm::vec3& middle);

  // The next point on the shortest way; `to` itself if it is near or can't be reached.
  glm::vec3 NextPoint(const glm::vec3& from, const glm::vec3& to) const;

 private:
  static constexpr int kGridSize = 81;  // cells on each side
  static constexpr float kCellSize = 2;
  int CellOf(const glm::vec3& point) const;
  glm::vec3 MiddleOf(int cell) const;

  glm::vec3 corner_;
  std::vector<bool> isWalkable_;
};

}  // namespace drask
