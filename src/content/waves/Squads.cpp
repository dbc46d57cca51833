#include "content/waves/Squads.h"

namespace drask {
namespace {

constexpr float kSpacing = 2.2f;          // between neighbours
constexpr float kMaxDistanceBehind = 38;  // beyond the spawn points
constexpr float kMaxSideOffset = 30;      // from the road
constexpr float kMaxLineWidth = 15;
constexpr float kOffsetIntoSight = -25;  // from the spawn points towards the castle

glm::vec3 PositionIn(SquadShape shape, int i, int count) {
  const auto index = static_cast<float>(i);
  switch (shape) {
    case SquadShape::Columns:
      return {(static_cast<float>(i % 2) - 0.5f) * kSpacing, 0, static_cast<float>(i / 2) * kSpacing};
    case SquadShape::Wedge: {
      const float row = std::ceil(index / 2);
      return {(i % 2 ? 1 : -1) * row * kSpacing * 0.8f, 0, row * kSpacing};
    }
    case SquadShape::Swarm: {
      const float radius = 1.3f * std::sqrt(index), angle = 2.4f * index;
      return {radius * std::cos(angle), 0, 4 + radius * std::sin(angle)};
    }
    case SquadShape::Line: {
      const float gaps = static_cast<float>(std::max(count - 1, 1));
      return {(index / gaps - 0.5f) * std::min(gaps * 1.6f * kSpacing, kMaxLineWidth), 0,
              static_cast<float>(i % 2) * kSpacing};
    }
    case SquadShape::Rows:
      break;
  }
  constexpr int kMaxRows = 4;
  const int width = std::max(4, (count + kMaxRows - 1) / kMaxRows);
  const int row = i / width, unitsInRow = std::min(width, count - row * width);
  return {(static_cast<float>(i % width) - static_cast<float>(unitsInRow - 1) / 2) * kSpacing, 0,
          static_cast<float>(row) * kSpacing};
}

}  // namespace

void AddSquad(EnemyGroup& group, const Squad& squad, const EnemyLookup& lookup) {
  AddSquad(group, lookup.enemy(squad.kind, squad.role), squad);
}

void AddSquad(EnemyGroup& group, const engine::Template* unit, const Squad& squad) {
  for (int i = 0; i < squad.count; ++i) {
    glm::vec3 position = PositionIn(squad.shape, i, squad.count) + glm::vec3(squad.side, 0, squad.behind);
    position.x = std::clamp(position.x, -kMaxSideOffset, kMaxSideOffset);
    position.z = std::min(position.z, kMaxDistanceBehind);
    group.members.push_back({unit, position});
  }
}

void MoveIntoSight(EnemyGroup& group) {
  for (EnemyGroup::Member& member : group.members) member.offset.z += kOffsetIntoSight;
}

}  // namespace drask
