#include "content/dungeons/RockHeightMap.h"

namespace content {
namespace {

constexpr float kLowHeight = 0.8f;  // height of the rock between the camera and the floor
// A position may be right on the edge of a cell, so the points at this distance on both sides are tested.
constexpr float kEdgeOffset = 0.1f;

}  // namespace

float RandomAtPoint(int x, int z, int salt) {
  const float wave = std::sin(static_cast<float>(x * 127 + z * 311 + salt * 71)) * 43758.5f;
  return wave - std::floor(wave);
}

glm::ivec2 RockHeightMap::CellAt(glm::vec2 position) const {
  return {static_cast<int>(std::floor(static_cast<float>(plan_.Width()) / 2 - position.x / kCellSize)),
          static_cast<int>(std::floor(static_cast<float>(plan_.Depth()) / 2 + position.y / kCellSize))};
}

bool RockHeightMap::IsInRoom(glm::vec2 position) const {
  const glm::ivec2 cell = CellAt(position);
  return plan_.IsInRoom(cell.x, cell.y);
}

// The vector from a position to the nearest point of the floor.
glm::vec2 RockHeightMap::VectorToFloor(glm::vec2 position) const {
  glm::vec2 shortest(0, kMaxDistance);
  const glm::ivec2 cell = CellAt(position);
  for (int z = cell.y - kRockCells; z <= cell.y + kRockCells; ++z)
    for (int x = cell.x - kRockCells; x <= cell.x + kRockCells; ++x) {
      if (!plan_.IsInRoom(x, z)) continue;
      const glm::vec3 middle = plan_.Middle(x, z);
      const glm::vec2 lowCorner(middle.x - kHalfCell, middle.z - kHalfCell);
      const glm::vec2 vector = glm::clamp(position, lowCorner, lowCorner + kCellSize) - position;
      if (glm::dot(vector, vector) < glm::dot(shortest, shortest)) shortest = vector;
    }
  return shortest;
}

// Whether a room ends here towards the camera.
bool RockHeightMap::IsEdgeTowardsCamera(glm::vec2 position) const {
  for (const float side : {-kEdgeOffset, kEdgeOffset})
    if (IsInRoom(position + glm::vec2(side, kEdgeOffset)) &&
        !IsInRoom(position + glm::vec2(side, -kEdgeOffset)))
      return true;
  return false;
}

// Whether the position is on a side wall one cell long that connects two edges towards the camera, as in a
// stair-shaped outline. The rock is low at both edges, so a high wall between them would stick out.
bool RockHeightMap::IsBetweenEdgesTowardsCamera(glm::vec2 position) const {
  const float middle = static_cast<float>(plan_.Depth()) / 2, row = position.y / kCellSize + middle;
  return IsEdgeTowardsCamera({position.x, (std::floor(row) - middle) * kCellSize}) &&
         IsEdgeTowardsCamera({position.x, (std::ceil(row) - middle) * kCellSize});
}

float RockHeightMap::DistanceToFloorAlongZ(glm::vec2 position, float direction) const {
  for (float distance = 0; distance < kMaxDistance; distance += kCellSize / 3)
    if (IsInRoom(position + glm::vec2(-kEdgeOffset, direction * (distance + kEdgeOffset))) &&
        IsInRoom(position + glm::vec2(kEdgeOffset, direction * (distance + kEdgeOffset))))
      return distance;
  return kMaxDistance;
}

float RockHeightMap::Height(glm::vec2 position) const {
  constexpr float kFallPerUnit = 0.55f, kRisePerUnit = 0.7f, kMaxRoughness = 1.7f;
  if (IsEdgeTowardsCamera(position)) return kLowHeight;
  const glm::vec2 toFloor = VectorToFloor(position);
  const float distance = glm::length(toFloor);
  if (distance == 0 && IsBetweenEdgesTowardsCamera(position)) return kLowHeight;
  const bool hasNoFloorInFront = DistanceToFloorAlongZ(position, -1) >= kMaxDistance;
  // 1: the rock is directly between the camera and the floor.
  const float hidingFraction = hasNoFloorInFront && distance > 0 ? std::max(0.0f, toFloor.y / distance) : 0;
  const float height = glm::mix(kWallHeight, kLowHeight, hidingFraction) - kFallPerUnit * distance;
  const float roughness =
      (RandomAtPoint(static_cast<int>(position.x * 4), static_cast<int>(position.y * 4), 6) - 0.5f) *
      std::min(distance, kMaxRoughness);
  return std::min(height, kLowHeight + kRisePerUnit * DistanceToFloorAlongZ(position, 1)) + roughness;
}

float RockHeightMap::DistanceToFloor(glm::vec2 position) const {
  return glm::length(VectorToFloor(position));
}

}  // namespace content
