#include "content/dungeons/RockField.h"

namespace content {
namespace {

constexpr float kLowHeight = 0.8f;   // height of the rock between the camera and the floor
constexpr float kEdgeOffset = 0.1f;  // a wall's edge belongs to both its sides

}  // namespace

float Hash(int x, int z, int salt) {
  const float wave = std::sin(static_cast<float>(x * 127 + z * 311 + salt * 71)) * 43758.5f;
  return wave - std::floor(wave);
}

glm::ivec2 RockField::CellAt(glm::vec2 at) const {
  return {static_cast<int>(std::floor(static_cast<float>(plan_.Width()) / 2 - at.x / kCell)),
          static_cast<int>(std::floor(static_cast<float>(plan_.Depth()) / 2 + at.y / kCell))};
}

bool RockField::IsOpenAt(glm::vec2 at) const {
  const glm::ivec2 cell = CellAt(at);
  return plan_.IsOpen(cell.x, cell.y);
}

// The vector from a position to the nearest point of the floor.
glm::vec2 RockField::WayToFloor(glm::vec2 at) const {
  glm::vec2 shortest(0, kMaxDistance);
  const glm::ivec2 here = CellAt(at);
  for (int z = here.y - kRockCells; z <= here.y + kRockCells; ++z)
    for (int x = here.x - kRockCells; x <= here.x + kRockCells; ++x) {
      if (!plan_.IsOpen(x, z)) continue;
      const glm::vec3 middle = plan_.Middle(x, z);
      const glm::vec2 low(middle.x - kHalfCell, middle.z - kHalfCell);
      const glm::vec2 way = glm::clamp(at, low, low + kCell) - at;
      if (glm::dot(way, way) < glm::dot(shortest, shortest)) shortest = way;
    }
  return shortest;
}

// Whether a room ends here towards the camera.
bool RockField::IsNearEdge(glm::vec2 at) const {
  for (const float side : {-kEdgeOffset, kEdgeOffset})
    if (IsOpenAt(at + glm::vec2(side, kEdgeOffset)) && !IsOpenAt(at + glm::vec2(side, -kEdgeOffset)))
      return true;
  return false;
}

// Whether the position is on a short side wall between two such edges, which would stick out like a fin.
bool RockField::IsStep(glm::vec2 at) const {
  const float middle = static_cast<float>(plan_.Depth()) / 2, row = at.y / kCell + middle;
  return IsNearEdge({at.x, (std::floor(row) - middle) * kCell}) &&
         IsNearEdge({at.x, (std::ceil(row) - middle) * kCell});
}

// The distance to the floor straight away from the camera, or towards it if `way` is -1.
float RockField::DistanceAlongView(glm::vec2 at, float way) const {
  for (float distance = 0; distance < kMaxDistance; distance += kCell / 3)
    if (IsOpenAt(at + glm::vec2(-kEdgeOffset, way * (distance + kEdgeOffset))) &&
        IsOpenAt(at + glm::vec2(kEdgeOffset, way * (distance + kEdgeOffset))))
      return distance;
  return kMaxDistance;
}

float RockField::Height(glm::vec2 at) const {
  constexpr float kFall = 0.55f, kRise = 0.7f, kRough = 1.7f;
  if (IsNearEdge(at)) return kLowHeight;
  const glm::vec2 way = WayToFloor(at);
  const float out = glm::length(way);
  if (out == 0 && IsStep(at)) return kLowHeight;
  const bool isOutside = DistanceAlongView(at, -1) >= kMaxDistance;
  const float before = isOutside && out > 0 ? std::max(0.0f, way.y / out) : 0;
  const float height = glm::mix(kWallHeight, kLowHeight, before) - kFall * out;
  const float rough =
      (Hash(static_cast<int>(at.x * 4), static_cast<int>(at.y * 4), 6) - 0.5f) * std::min(out, kRough);
  return std::min(height, kLowHeight + kRise * DistanceAlongView(at, 1)) + rough;
}

float RockField::DistanceToFloor(glm::vec2 at) const { return glm::length(WayToFloor(at)); }

}  // namespace content
