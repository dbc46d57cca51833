#include "content/valley/Terrain.h"

#define GLM_ENABLE_EXPERIMENTAL  // for splines
#include <glm/gtx/spline.hpp>

#include "content/valley/Land.h"

namespace content {
namespace {

constexpr float kAshFrom = 46, kAshTo = 84;  // z at which the ashes begin, and from which they cover all

// Meadows that reach into the hills: at the mill in the west, and at a farm in the east.
struct MeadowArea {
  glm::vec2 from, to;
};
constexpr MeadowArea kMeadows[] = {{{-70, -6}, {-40, 42}}, {{40, -26}, {64, 30}}};
// Width of the flat ground on each side of the brook; how far beyond this ground and the meadows the hills
// reach their full height.
constexpr float kBankWidth = 5, kSlopeWidth = 20;

// How far a point lies outside a rectangle.
float DistanceOutside(glm::vec2 position, glm::vec2 from, glm::vec2 to) {
  return glm::length(glm::max(glm::abs(position - (from + to) / 2.0f) - (to - from) / 2.0f, 0.0f));
}

}  // namespace

float SeededRandom(int seed) {
  uint32_t hash = seed * 747796405u + 2891336453u;
  hash = (hash >> ((hash >> 28) + 4) ^ hash) * 277803737u;
  return ((hash >> 22 ^ hash) & 0xffff) / 65535.0f;
}

float AshFraction(float z) { return std::clamp((z - kAshFrom) / (kAshTo - kAshFrom), 0.0f, 1.0f); }

std::span<const glm::vec2> Brook() {
  static const std::vector<glm::vec2> brook = [] {
    constexpr glm::vec2 kBends[] = {
        {-184, 2},   {-158, 14},   {-132, 34},   {-108, 45},  {-88, 48},   {-70, 43},  {-56, 46},  {-44, 42},
        {-36, 34},   {-33.5f, 24}, {-33.5f, 14}, {-36, 5},    {-42, -5},   {-52, -12}, {-68, -13}, {-86, -20},
        {-106, -20}, {-122, -34},  {-128, -54},  {-142, -72}, {-170, -84}, {-190, -90}};
    constexpr int kSteps = 4;
    std::vector<glm::vec2> points;
    for (size_t i = 1; i + 2 < std::size(kBends); ++i)
      for (int step = 0; step < kSteps; ++step)
        points.push_back(glm::catmullRom(kBends[i - 1], kBends[i], kBends[i + 1], kBends[i + 2],
                                         static_cast<float>(step) / kSteps));
    return points;
  }();
  return brook;
}

float DistanceToBrook(glm::vec2 position) {
  float nearest = 1e9f;
  const auto points = Brook();
  for (size_t i = 0; i + 1 < points.size(); ++i) {
    const glm::vec2 segment = points[i + 1] - points[i];
    const float fraction =
        std::clamp(glm::dot(position - points[i], segment) / glm::dot(segment, segment), 0.0f, 1.0f);
    nearest = std::min(nearest, glm::distance(position, points[i] + segment * fraction));
  }
  return nearest;
}

float LandHeight(float x, float z) {
  const glm::vec2 position(x, z);
  // The distance from the valley's edge, divided by 30.
  const float scaledDistance =
      DistanceOutside(position, {-kValleyHalfWidth, kValleySouth}, {kValleyHalfWidth, kValleyNorth}) / 30;
  if (scaledDistance <= 0) return 0;
  const float waves = std::sin(x * 0.09f) * std::cos(z * 0.07f) + std::sin(x * 0.031f + z * 0.043f);
  const float hill = scaledDistance * scaledDistance * 5 / (1 + scaledDistance * 0.7f) +
                     waves * 2.2f * std::min(scaledDistance * 2, 2.0f);
  float distanceToFlat = DistanceToBrook(position) - kBankWidth;
  for (const MeadowArea& meadow : kMeadows)
    distanceToFlat = std::min(distanceToFlat, DistanceOutside(position, meadow.from, meadow.to));
  return hill * glm::smoothstep(0.0f, kSlopeWidth, distanceToFlat);
}

}  // namespace content
