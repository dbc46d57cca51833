// Simplified shapes for the distance: each solid is replaced by a block, a ball or its largest facets.
#include "engine/look/Shape.h"

namespace engine {
namespace {

constexpr size_t kBoxFacets = 12;   // the triangles of a box; a solid with more is simplified
constexpr float kSmallest = 0.07f;  // units: smaller solids are left out; an eye is larger
constexpr float kSmallestSurface = 0.01f;
constexpr float kBladeFill = 0.3f;  // share of its box; a solid that fills less is a blade, a wing or a ring
constexpr float kBallFill = 0.62f;  // … and one that fills less than this is a ball or a stone
constexpr float kFlatThickness = 0.17f;  // share of the length; a thinner solid is flat
constexpr float kLargeFacet = 0.04f;     // share of the solid's surface
constexpr float kLargeShare = 0.5f;      // share of the surface; with fewer large facets it stays whole
constexpr float kHatWidth = 0.45f;       // units; a narrower solid is no hat or helmet
constexpr float kSpeck = 0.001f;         // surface of a facet that is smaller than a pixel

using Solid = std::vector<const Facet*>;

float Surface(const Facet& facet) {
  return glm::length(glm::cross(facet.corners[1] - facet.corners[0], facet.corners[2] - facet.corners[0])) /
         2;
}

struct Extent {
  glm::vec3 low{1e9f}, high{-1e9f};
  void Include(const glm::vec3& point) { low = glm::min(low, point), high = glm::max(high, point); }
};

// A block that is as wide below and above as the solid was. A hat or a helmet keeps its bevelled crown.
Shape BlockOf(const Solid& solid, const Extent& whole, const Facet& largest) {
  const float height = whole.high.y - whole.low.y;
  const float waist = whole.low.y + 0.6f * height, lid = whole.high.y - 0.05f * height;
  Extent below, above, top;
  float shoulder = waist;
  for (const Facet* facet : solid)
    for (const glm::vec3& corner : facet->corners) {
      if (corner.y <= waist) below.Include(corner);
      if (corner.y >= waist) above.Include(corner);
      if (corner.y >= lid) top.Include(corner);
      else shoulder = std::max(shoulder, corner.y);
    }
  const glm::vec3 wide = above.high - above.low;
  const bool hasCrown = shoulder > waist && std::min(wide.x, wide.z) > kHatWidth;

  Shape block;
  const auto corner = [](const Extent& around, float y, int i) {
    const bool isRight = i == 1 || i == 2, isAhead = i >= 2;
    return glm::vec3(isRight ? around.high.x : around.low.x, y, isAhead ? around.high.z : around.low.z);
  };
  const auto addSides = [&](const Extent& low, float from, const Extent& high, float to) {
    for (int i = 0; i < 4; ++i) {
      const int next = (i + 1) % 4;
      block.AddQuad(corner(low, from, i), corner(high, to, i), corner(high, to, next),
                    corner(low, from, next));
    }
  };
  const Extent& highest = hasCrown ? top : above;
  addSides(below, whole.low.y, above, hasCrown ? shoulder : whole.high.y);
  if (hasCrown) addSides(above, shoulder, top, whole.high.y);
  block.AddQuad(corner(highest, whole.high.y, 0), corner(highest, whole.high.y, 3),
                corner(highest, whole.high.y, 2), corner(highest, whole.high.y, 1));
  block.AddQuad(corner(below, whole.low.y, 0), corner(below, whole.low.y, 1), corner(below, whole.low.y, 2),
                corner(below, whole.low.y, 3));
  return block.Paint(largest.colour).On(largest.joint);
}

// Whether all corners lie at the bottom or the top, as of a skirt or a barrel.
bool IsColumn(const Solid& solid, const Extent& whole) {
  const float edge = 0.1f * (whole.high.y - whole.low.y);
  return std::ranges::all_of(solid, [&](const Facet* facet) {
    return std::ranges::all_of(facet->corners, [&](const glm::vec3& corner) {
      return corner.y < whole.low.y + edge || corner.y > whole.high.y - edge;
    });
  });
}

// A ball with a flat bottom, stretched to the solid's outermost corners: it keeps the outline, and is
// roundest at the top, where the player sees it.
Shape StoneOf(const Solid& solid, const Extent& whole, const Facet& largest) {
  const glm::vec3 middle = (whole.low + whole.high) / 2.0f, size = whole.high - whole.low;
  const auto outermost = [&](const glm::vec3& direction) {
    glm::vec3 farthest = middle;
    float maxOut = 0;
    for (const Facet* facet : solid)
      for (const glm::vec3& corner : facet->corners)
        if (const float out = glm::dot((corner - middle) / size, direction); out > maxOut) {
          farthest = corner;
          maxOut = out;
        }
    return farthest;
  };
  constexpr glm::vec2 kOutward[] = {{0, -1}, {1, 0}, {0.7f, 0.7f}, {0, 1}};
  const Shape ball = Lathe(kOutward, 6);
  Shape stone;
  for (Facet facet : ball.Facets()) {
    for (glm::vec3& corner : facet.corners) corner = outermost(corner);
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
    for (const glm::vec3& corner : facet->corners) whole.Include(corner);
    surface += Surface(*facet);
    volume += glm::dot(facet->corners[0], glm::cross(facet->corners[1], facet->corners[2])) / 6;
    if (Surface(*facet) > Surface(*largest)) largest = facet;
  }
  const glm::vec3 size = whole.high - whole.low;
  const float longest = std::max(size.x, std::max(size.y, size.z));
  const float shortest = std::min(size.x, std::min(size.y, size.z));
  if (surface < kSmallestSurface || longest < kSmallest) return;

  const bool isPlain = solid.size() <= kBoxFacets;
  const float fillShare = volume / std::max(size.x * size.y * size.z, 1e-9f);
  const bool isFlat = shortest < kFlatThickness * longest || fillShare < kBladeFill;
  if (!isPlain && !isFlat) {
    const bool isStone = fillShare < kBallFill && !IsColumn(solid, whole);
    far += isStone ? StoneOf(solid, whole, *largest) : BlockOf(solid, whole, *largest);
    return;
  }
  const auto isLarge = [&](const Facet* facet) { return Surface(*facet) > kLargeFacet * surface; };
  float large = 0;
  for (const Facet* facet : solid)
    if (isLarge(facet)) large += Surface(*facet);
  // A solid of small facets is kept whole: a wheel, a tower's round roof, the crowns of many trees.
  const bool isWhole = isPlain || large < kLargeShare * surface;
  for (const Facet* facet : solid)
    if (isWhole || isLarge(facet)) far.Add(*facet);
}

// A closed convex solid, which hides facets inside it: a head hides the back of an eye.
struct Hull {
  explicit Hull(const Solid& solid) : joint(solid[0]->joint) {
    glm::vec3 sum(0);
    float surface = 0;
    for (const Facet* facet : solid) {
      for (const glm::vec3& corner : facet->corners) extent.Include(corner);
      planes.emplace_back(facet->Normal(), -glm::dot(facet->Normal(), facet->corners[0]));
      sum += facet->Normal() * Surface(*facet);
      surface += Surface(*facet);
    }
    isClosed = glm::length(sum) < 0.01f * surface;
  }
  bool Contains(const glm::vec3& point) const {
    constexpr float kRounding = 1e-3f;
    return isClosed && glm::all(glm::greaterThan(point, extent.low - kRounding)) &&
           glm::all(glm::lessThan(point, extent.high + kRounding)) &&
           std::ranges::all_of(planes, [&](const glm::vec4& plane) {
             return glm::dot(glm::vec3(plane), point) + plane.w < kRounding;
           });
  }
  bool Hides(const Facet& facet) const {
    constexpr float kAhead = 5e-3f;  // units before the facet: a solid that only touches it hides it, too
    return facet.joint == joint && std::ranges::all_of(facet.corners, [&](const glm::vec3& corner) {
             return Contains(corner + facet.Normal() * kAhead);
           });
  }

  Joint joint;
  Extent extent;
  std::vector<glm::vec4> planes;
  bool isClosed;
};

}  // namespace

Shape Shape::Simplified() const {
  std::vector<Solid> solids(solidCount_);
  for (const Facet& facet : facets_) solids[facet.solid].push_back(&facet);
  std::erase_if(solids, [](const Solid& solid) { return solid.empty(); });
  const std::vector<Hull> hulls(solids.begin(), solids.end());
  Shape far;
  for (const Solid& solid : solids) AddSimplified(far, solid);
  std::erase_if(far.facets_, [&](const Facet& facet) {
    return Surface(facet) < kSpeck ||
           std::ranges::any_of(hulls, [&](const Hull& hull) { return hull.Hides(facet); });
  });
  return far;
}

}  // namespace engine
