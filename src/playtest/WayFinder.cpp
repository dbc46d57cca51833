#include "WayFinder.h"

#include <deque>

#include "engine/navigation/Navigation.h"
#include "engine/object/World.h"

namespace drask {

WayFinder::WayFinder(const glm::vec3& middle)
    : corner_(middle - glm::vec3(1, 0, 1) * (kCell * kSide / 2)), isFree_(kSide * kSide) {
  constexpr float kWallDistance = 0.7f;
  const engine::NavField& field = *engine::World::Current().navigation;
  for (int cell = 0; cell < std::ssize(isFree_); ++cell)
    isFree_[cell] = field.Nearest(MiddleOf(cell), kWallDistance).has_value();
}

int WayFinder::CellOf(const glm::vec3& point) const {
  const glm::ivec3 at = glm::clamp(glm::ivec3((point - corner_) / kCell), 1, kSide - 2);
  return at.z * kSide + at.x;
}

glm::vec3 WayFinder::MiddleOf(int cell) const {
  return corner_ + glm::vec3(cell % kSide + 0.5f, 0, cell / kSide + 0.5f) * kCell;
}

glm::vec3 WayFinder::Next(const glm::vec3& from, const glm::vec3& to) const {
  constexpr int kCellsAhead = 3, kUnreached = -1;
  constexpr int kSteps[] = {1, -1, kSide, -kSide};
  const int start = CellOf(from), end = CellOf(to);
  std::vector<int> next(isFree_.size(), kUnreached);
  std::deque<int> open{end};
  next[end] = end;
  while (!open.empty() && next[start] == kUnreached) {
    const int cell = open.front();
    open.pop_front();
    for (const int step : kSteps) {
      const int neighbour = cell + step;
      if (neighbour < 0 || neighbour >= std::ssize(next) || next[neighbour] != kUnreached) continue;
      if (!isFree_[neighbour] && neighbour != start) continue;
      next[neighbour] = cell;
      open.push_back(neighbour);
    }
  }
  if (next[start] == kUnreached) return to;
  int cell = start;
  for (int i = 0; i < kCellsAhead; ++i) cell = next[cell];
  return cell == end ? to : MiddleOf(cell);
}

}  // namespace drask
