// Finds the way through a dungeon's rooms, for the automatic player.
#pragma once

#include <glm/glm.hpp>
#include <vector>

namespace drask {

class WayFinder {
 public:
  // Reads the walkable ground around a point, as it is now.
  explicit WayFinder(const glm::vec3& middle);

  // Where to walk next on the shortest way; `to` itself once it is near, or out of reach.
  glm::vec3 Next(const glm::vec3& from, const glm::vec3& to) const;

 private:
  static constexpr int kSide = 81;  // cells
  static constexpr float kCell = 2;
  int CellOf(const glm::vec3& point) const;
  glm::vec3 MiddleOf(int cell) const;

  glm::vec3 corner_;
  std::vector<bool> isFree_;
};

}  // namespace drask
