#include "engine/look/Shape.h"

namespace engine {
namespace {

constexpr size_t kPlain = 12;       // facets of a box
constexpr float kSmallest = 0.07f;  // edges and surfaces that cannot be told from afar: an eye can
constexpr float kSmallestSurface = 0.01f;
constexpr float kFull = 0.3f;         // of its box; what fills less is a blade, a wing or a ring
constexpr float kRound = 0.62f;       // … and this much of it: a ball or a stone
constexpr float kThin = 0.15f;        // of its length
constexpr float kLargeFacet = 0.04f;  // of the surface
constexpr float kMost = 0.5f;         // of it

using Solid = std::vector<const Facet*>;

float Surface(const Facet& facet) {
  return glm::length(glm::cross(facet.corners[1] - facet.corners[0], facet.corners[2] - facet.corners[0])) /
         2;
}

struct Extent {
  glm::vec3 low{1e9f}, high{-1e9f};
  void Take(const glm::vec3& point) { low = glm::min(low, point), high = glm::max(high, point); }
};

// A block that is as wide below and above as the solid was.
Shape BlockOf(const Solid& solid, const Extent& whole, const Facet& largest) {
  const float waist = glm::mix(whole.low.y, whole.high.y, 0.6f);
  Extent below, above;
  for (const Facet* facet : solid)
    for (const glm::vec3& corner : facet->corners) {
      if (corner.y <= waist) below.Take(corner);
      if (corner.y >= waist) above.Take(corner);
    }
  Shape block;
  const Shape cube = Box({1, 1, 1});
  for (Facet facet : cube.Facets()) {
    for (glm::vec3& corner : facet.corners) {
      const Extent& around = corner.y > 0.5f ? above : below;
      corner = {glm::mix(around.low.x, around.high.x, corner.x + 0.5f),
                glm::mix(whole.low.y, whole.high.y, corner.y),
                glm::mix(around.low.z, around.high.z, corner.z + 0.5f)};
    }
    facet.colour = largest.colour;
    facet.joint = largest.joint;
    block.Add(facet);
  }
  return block;
}

// All corners lie at its foot or its top: a skirt, a barrel.
bool IsColumn(const Solid& solid, const Extent& whole) {
  const float edge = 0.1f * (whole.high.y - whole.low.y);
  return std::ranges::all_of(solid, [&](const Facet* facet) {
    return std::ranges::all_of(facet->corners, [&](const glm::vec3& corner) {
      return corner.y < whole.low.y + edge || corner.y > whole.high.y - edge;
    });
  });
}

Shape StoneOf(const Extent& whole, const Facet& largest) {
  Shape stone;
  const Shape ball = Ball(0.5f, 5, 3);
  for (Facet facet : ball.Facets()) {
    for (glm::vec3& corner : facet.corners) corner = glm::mix(whole.low, whole.high, corner + 0.5f);
    facet.colour = largest.colour;
    facet.joint = largest.joint;
    stone.Add(facet);
  }
  return stone;
}

void AddSimplified(Shape& far, const Solid& solid) {
  Extent whole;
  float surface = 0, volume = 0;
  const Facet* largest = solid[0];
  for (const Facet* facet : solid) {
    for (const glm::vec3& corner : facet->corners) whole.Take(corner);
    surface += Surface(*facet);
    volume += glm::dot(facet->corners[0], glm::cross(facet->corners[1], facet->corners[2])) / 6;
    if (Surface(*facet) > Surface(*largest)) largest = facet;
  }
  const glm::vec3 size = whole.high - whole.low;
  const float longest = std::max(size.x, std::max(size.y, size.z));
  const float shortest = std::min(size.x, std::min(size.y, size.z));
  if (surface < kSmallestSurface || longest < kSmallest) return;

  const bool isPlain = solid.size() <= kPlain;
  const float full = volume / std::max(size.x * size.y * size.z, 1e-9f);
  const bool isFlat = shortest < kThin * longest || full < kFull;
  if (!isPlain && !isFlat) {
    const bool isStone = full < kRound && !IsColumn(solid, whole);
    far += isStone ? StoneOf(whole, *largest) : BlockOf(solid, whole, *largest);
    return;
  }
  const auto isLarge = [&](const Facet* facet) { return Surface(*facet) > kLargeFacet * surface; };
  float large = 0;
  for (const Facet* facet : solid)
    if (isLarge(facet)) large += Surface(*facet);
  // What is made of small facets stays whole: a wheel, a tower's round roof, many a tree's crown.
  const bool isWhole = isPlain || large < kMost * surface;
  for (const Facet* facet : solid)
    if (isWhole || isLarge(facet)) far.Add(*facet);
}

}  // namespace

Shape Shape::Simplified() const {
  std::vector<Solid> solids(solids_);
  for (const Facet& facet : facets_) solids[facet.solid].push_back(&facet);
  Shape far;
  for (const Solid& solid : solids)
    if (!solid.empty()) AddSimplified(far, solid);
  return far;
}

}  // namespace engine
