#include "content/dungeons/GroundPlan.h"

namespace content {
namespace {

constexpr std::string_view kSpawnMarks = "123456789abcd";
constexpr float kPillarHalf = 1.1f, kObstacleHalf = 1.7f;  // half the widths that they block

}  // namespace

GroundPlan::GroundPlan(Rows rows, bool isMirrored) : rows_(rows.rbegin(), rows.rend()) {
  for (const std::string& row : rows_) width_ = std::max(width_, static_cast<int>(row.size()));
  for (std::string& row : rows_) {
    row.resize(static_cast<size_t>(width_), ' ');
    if (isMirrored) std::ranges::reverse(row);
  }
  ReadMarks();
  AddMissingSpawns();
}

char GroundPlan::At(int x, int z) const {
  if (x < 0 || z < 0 || x >= width_ || z >= Depth()) return ' ';
  return rows_[static_cast<size_t>(z)][static_cast<size_t>(x)];
}

glm::vec3 GroundPlan::Middle(int x, int z) const {
  // `rows_` appear mirrored on the screen: column 0 has the largest world x, and +x is on the right.
  return {(static_cast<float>(width_ - 1) / 2 - static_cast<float>(x)) * kCellSize, 0,
          (static_cast<float>(z) - static_cast<float>(Depth() - 1) / 2) * kCellSize};
}

bool GroundPlan::IsFreeFloor(int x, int z) const {
  const char cell = At(x, z);
  return cell != ' ' && cell != '~' && cell != 'o' && cell != 's';
}

void GroundPlan::ReadMarks() {
  for (const char mark : kSpawnMarks)
    for (int z = 0; z < Depth(); ++z)
      for (int x = 0; x < width_; ++x)
        if (At(x, z) == mark) spawns.push_back(Middle(x, z));
  for (int z = 0; z < Depth(); ++z)
    for (int x = 0; x < width_; ++x) {
      if (At(x, z) == '@') entry = Middle(x, z);
      if (At(x, z) == 'X') exit = Middle(x, z);
    }
}

// Adds each spawn point as far as possible from the entry and from the other spawn points.
void GroundPlan::AddMissingSpawns() {
  while (spawns.size() < kSpawnPoints) {
    glm::vec3 farthestPosition{0};
    float maxDistance = -1;
    for (int z = 0; z < Depth(); ++z)
      for (int x = 0; x < width_; ++x) {
        if (!IsFreeFloor(x, z)) continue;
        const glm::vec3 position = Middle(x, z);
        float distance = glm::distance(position, entry);
        for (const glm::vec3& other : spawns) distance = std::min(distance, glm::distance(position, other));
        if (distance > maxDistance) maxDistance = distance, farthestPosition = position;
      }
    spawns.push_back(farthestPosition);
  }
}

std::vector<engine::NavBox> GroundPlan::NavigationBoxes() const {
  const auto boxAround = [](const glm::vec3& centre, glm::vec2 half, float low, float high, bool isWalkable) {
    return engine::NavBox{centre + glm::vec3(-half.x, low, -half.y), centre + glm::vec3(half.x, high, half.y),
                          isWalkable};
  };
  const auto isGround = [&](int x, int z) { return IsInRoom(x, z) && At(x, z) != '~'; };
  std::vector<engine::NavBox> boxes;
  // One box for each unbroken part of a row.
  for (int z = 0; z < Depth(); ++z)
    for (int x = 0; x < width_; ++x) {
      const int firstX = x;
      while (isGround(x, z)) ++x;
      if (x == firstX) continue;
      const glm::vec3 middle = (Middle(firstX, z) + Middle(x - 1, z)) / 2.0f;
      boxes.push_back(boxAround(middle, {static_cast<float>(x - firstX) * kCellSize / 2, kCellSize / 2}, -1,
                                0, /*isWalkable=*/true));
    }
  for (int z = 0; z < Depth(); ++z)
    for (int x = 0; x < width_; ++x) {
      const char cell = At(x, z);
      if (cell == 'o')
        boxes.push_back(boxAround(Middle(x, z), glm::vec2(kPillarHalf), 0, 4, /*isWalkable=*/false));
      if (cell == 's')
        boxes.push_back(boxAround(Middle(x, z), glm::vec2(kObstacleHalf), 0, 4, /*isWalkable=*/false));
    }
  return boxes;
}

}  // namespace content
