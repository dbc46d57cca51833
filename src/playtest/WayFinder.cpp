#include "WayFinder.h"

#include <deque>

#include "engine/navigation/Navigation.h"
#include "engine/object/World.h"

namespace drask {

WayFinder::WayFinder(const glm::vec3& middle)
    : corner_(middle - glm::vec3(1, 0, 1) * (kCellSize * kGridSize / 2)), isWalkable_(kGridSize * kGridSize) {
  // From a cell's middle to the nearest ground that can be walked on.
  constexpr float kMaxMeshDistance = 0.7f;
  const engine::NavField& field = *engine::World::Current().navigation;
  for (int cell = 0; cell < std::ssize(isWalkable_); ++cell)
    isWalkable_[cell] = field.Nearest(MiddleOf(cell), kMaxMeshDistance).has_value();
}

int WayFinder::CellOf(const glm::vec3& point) const {
  const glm::ivec3 cell = glm::clamp(glm::ivec3((point - corner_) / kCellSize), 1, kGridSize - 2);
  return cell.z * kGridSize + cell.x;
}

glm::vec3 WayFinder::MiddleOf(int cell) const {
  return corner_ + glm::vec3(cell % kGridSize + 0.5f, 0, cell / kGridSize + 0.5f) * kCellSize;
}

glm::vec3 WayFinder::NextPoint(const glm::vec3& from, const glm::vec3& to) const {
  constexpr int kCellsAhead = 3, kUnreached = -1;
  constexpr int kSteps[] = {1, -1, kGridSize, -kGridSize};
  const int start = CellOf(from), end = CellOf(to);
  std::vector<int> nextCell(isWalkable_.size(), kUnreached);
  std::deque<int> openCells{end};
  nextCell[end] = end;
  while (!openCells.empty() && nextCell[start] == kUnreached) {
    const int cell = openCells.front();
    openCells.pop_front();
    for (const int step : kSteps) {
      const int neighbour = cell + step;
      if (neighbour < 0 || neighbour >= std::ssize(nextCell) || nextCell[neighbour] != kUnreached) continue;
      if (!isWalkable_[neighbour] && neighbour != start) continue;
      nextCell[neighbour] = cell;
      openCells.push_back(neighbour);
    }
  }
  if (nextCell[start] == kUnreached) return to;
  int cell = start;
  for (int i = 0; i < kCellsAhead; ++i) cell = nextCell[cell];
  return cell == end ? to : MiddleOf(cell);
}

}  // namespace drask
