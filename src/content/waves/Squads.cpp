#include "content/waves/Squads.h"

namespace drask {
namespace {

constexpr float kSpacing = 2.2f;  // between neighbours
constexpr float kFieldEnd = 38;   // beyond the spawn points
constexpr float kFieldSide = 30;  // from the road
constexpr float kLongestLine = 15;
constexpr float kAhead = -25;  // from the spawn points to where a day begins

glm::vec3 PositionIn(Shape shape, int i, int count) {
  const auto number = static_cast<float>(i);
  switch (shape) {
    case Shape::File:
      return {(static_cast<float>(i % 2) - 0.5f) * kSpacing, 0, static_cast<float>(i / 2) * kSpacing};
    case Shape::Wedge: {
      const float rank = std::ceil(number / 2);
      return {(i % 2 ? 1 : -1) * rank * kSpacing * 0.8f, 0, rank * kSpacing};
    }
    case Shape::Swarm: {
      const float out = 1.3f * std::sqrt(number), turn = 2.4f * number;
      return {out * std::cos(turn), 0, 4 + out * std::sin(turn)};
    }
    case Shape::Line: {
      const float gaps = static_cast<float>(std::max(count - 1, 1));
      return {(number / gaps - 0.5f) * std::min(gaps * 1.6f * kSpacing, kLongestLine), 0,
              static_cast<float>(i % 2) * kSpacing};
    }
    case Shape::Rank:
      break;
  }
  constexpr int kDepth = 4;
  const int width = std::max(4, (count + kDepth - 1) / kDepth);
  const int rank = i / width, inRank = std::min(width, count - rank * width);
  return {(static_cast<float>(i % width) - static_cast<float>(inRank - 1) / 2) * kSpacing, 0,
          static_cast<float>(rank) * kSpacing};
}

}  // namespace

void AddSquad(EnemyGroup& group, const Squad& squad, const EnemyLookup& lookup) {
  AddSquad(group, lookup.enemy(squad.kind, squad.role), squad);
}

void AddSquad(EnemyGroup& group, const engine::Template* unit, const Squad& squad) {
  for (int i = 0; i < squad.count; ++i) {
    glm::vec3 position = PositionIn(squad.shape, i, squad.count) + glm::vec3(squad.side, 0, squad.behind);
    position.x = std::clamp(position.x, -kFieldSide, kFieldSide);
    position.z = std::min(position.z, kFieldEnd);
    group.members.push_back({unit, position});
  }
}

void MoveIntoSight(EnemyGroup& group) {
  for (EnemyGroup::Member& member : group.members) member.offset.z += kAhead;
}

}  // namespace drask
