// Simplified shapes for objects that are far away. Tiny solids are left out; a solid of many triangles may be
// replaced by a block, a ball or its largest facets.
#include "engine/look/Shape.h"

namespace engine {
namespace {

constexpr size_t kBoxFacets = 12;  // the triangles of a box; a solid with more may be simplified
constexpr float kMinSize = 0.07f;  // smaller solids are left out; eyes are larger and stay
constexpr float kMinArea = 0.01f;
constexpr float kBladeFill = 0.3f;       // of the bounding box; a solid that fills less is a blade or a ring
constexpr float kBallFill = 0.62f;       // of the bounding box; a solid that fills less is a ball or a stone
constexpr float kFlatThickness = 0.17f;  // fraction of the length; a thinner solid is flat
constexpr float kLargeFacet = 0.04f;     // fraction of the solid's area
constexpr float kMinLargeFraction = 0.5f;  // of the area; if large facets cover less, it stays whole
constexpr float kHatWidth = 0.45f;         // a narrower solid is no hat or helmet
constexpr float kMinFacetArea = 0.001f;    // a smaller facet would be less than a pixel

using Solid = std::vector<const Facet*>;

float FacetArea(const Facet& facet) {
  return glm::length(glm::cross(facet.corners[1] - facet.corners[0], facet.corners[2] - facet.corners[0])) /
         2;
}

struct Extent {
  glm::vec3 low{1e9f}, high{-1e9f};
  void Include(const glm::vec3& point) { low = glm::min(low, point), high = glm::max(high, point); }
};

// A block with the solid's width at the bottom and at the top. Hats and helmets keep their sloping top.
Shape BlockOf(const Solid& solid, const Extent& extent, const Facet& largest) {
  const float height = extent.high.y - extent.low.y;
  const float middleY = extent.low.y + 0.6f * height, topY = extent.high.y - 0.05f * height;
  Extent lower, upper, top;
  float slopeBottomY = middleY;  // the highest corner below the top
  for (const Facet* facet : solid)
    for (const glm::vec3& corner : facet->corners) {
      if (corner.y <= middleY) lower.Include(corner);
      if (corner.y >= middleY) upper.Include(corner);
      if (corner.y >= topY) top.Include(corner);
      else slopeBottomY = std::max(slopeBottomY, corner.y);
    }
  const glm::vec3 upperSize = upper.high - upper.low;
  const bool hasSlopingTop = slopeBottomY > middleY && std::min(upperSize.x, upperSize.z) > kHatWidth;

  Shape block;
  const auto corner = [](const Extent& extent, float y, int i) {
    const bool isRight = i == 1 || i == 2, isFront = i >= 2;
    return glm::vec3(isRight ? extent.high.x : extent.low.x, y, isFront ? extent.high.z : extent.low.z);
  };
  const auto addSides = [&](const Extent& lowerExtent, float lowerY, const Extent& upperExtent,
                            float upperY) {
    for (int i = 0; i < 4; ++i) {
      const int nextCorner = (i + 1) % 4;
      block.AddQuad(corner(lowerExtent, lowerY, i), corner(upperExtent, upperY, i),
                    corner(upperExtent, upperY, nextCorner), corner(lowerExtent, lowerY, nextCorner));
    }
  };
  const Extent& highest = hasSlopingTop ? top : upper;
  addSides(lower, extent.low.y, upper, hasSlopingTop ? slopeBottomY : extent.high.y);
  if (hasSlopingTop) addSides(upper, slopeBottomY, top, extent.high.y);
  block.AddQuad(corner(highest, extent.high.y, 0), corner(highest, extent.high.y, 3),
                corner(highest, extent.high.y, 2), corner(highest, extent.high.y, 1));
  block.AddQuad(corner(lower, extent.low.y, 0), corner(lower, extent.low.y, 1),
                corner(lower, extent.low.y, 2), corner(lower, extent.low.y, 3));
  return block.Paint(largest.colour).On(largest.joint);
}

// Whether all corners lie at the bottom or the top, as of a skirt or a barrel.
bool IsColumn(const Solid& solid, const Extent& extent) {
  const float edge = 0.1f * (extent.high.y - extent.low.y);
  return std::ranges::all_of(solid, [&](const Facet* facet) {
    return std::ranges::all_of(facet->corners, [&](const glm::vec3& corner) {
      return corner.y < extent.low.y + edge || corner.y > extent.high.y - edge;
    });
  });
}

// A ball with a cone as its lower half, stretched to the solid's outermost corners: it keeps the outline, and
// is roundest at the top, where the player sees it.
Shape BallOf(const Solid& solid, const Extent& extent, const Facet& largest) {
  const glm::vec3 middle = (extent.low + extent.high) / 2.0f, size = extent.high - extent.low;
  const auto outermostCorner = [&](const glm::vec3& direction) {
    glm::vec3 farthest = middle;
    float maxDistance = 0;
    for (const Facet* facet : solid)
      for (const glm::vec3& corner : facet->corners)
        if (const float distance = glm::dot((corner - middle) / size, direction); distance > maxDistance) {
          farthest = corner;
          maxDistance = distance;
        }
    return farthest;
  };
  constexpr glm::vec2 kProfile[] = {{0, -1}, {1, 0}, {0.7f, 0.7f}, {0, 1}};
  const Shape unitBall = SolidOfRevolution(kProfile, 6);
  Shape ball;
  for (Facet facet : unitBall.Facets()) {
    for (glm::vec3& corner : facet.corners) corner = outermostCorner(corner);
    facet.colour = largest.colour;
    facet.joint = largest.joint;
    ball.Add(facet);
  }
  return ball;
}

void AddSimplified(Shape& simplified, const Solid& solid) {
  Extent extent;
  float area = 0, volume = 0;
  const Facet* largest = solid[0];
  for (const Facet* facet : solid) {
    for (const glm::vec3& corner : facet->corners) extent.Include(corner);
    area += FacetArea(*facet);
    volume += glm::dot(facet->corners[0], glm::cross(facet->corners[1], facet->corners[2])) / 6;
    if (FacetArea(*facet) > FacetArea(*largest)) largest = facet;
  }
  const glm::vec3 size = extent.high - extent.low;
  const float longest = std::max(size.x, std::max(size.y, size.z));
  const float shortest = std::min(size.x, std::min(size.y, size.z));
  if (area < kMinArea || longest < kMinSize) return;

  const bool isSimple = solid.size() <= kBoxFacets;
  const float fillFraction = volume / std::max(size.x * size.y * size.z, 1e-9f);
  const bool isFlat = shortest < kFlatThickness * longest || fillFraction < kBladeFill;
  if (!isSimple && !isFlat) {
    const bool isRound = fillFraction < kBallFill && !IsColumn(solid, extent);
    simplified += isRound ? BallOf(solid, extent, *largest) : BlockOf(solid, extent, *largest);
    return;
  }
  const auto isLarge = [&](const Facet* facet) { return FacetArea(*facet) > kLargeFacet * area; };
  float largeArea = 0;
  for (const Facet* facet : solid)
    if (isLarge(facet)) largeArea += FacetArea(*facet);
  // A solid of small facets is kept whole: a wheel, a tower's round roof, many treetops.
  const bool staysWhole = isSimple || largeArea < kMinLargeFraction * area;
  for (const Facet* facet : solid)
    if (staysWhole || isLarge(facet)) simplified.Add(*facet);
}

// A closed convex solid, which hides facets inside it: a head hides the back of an eye.
struct Hull {
  explicit Hull(const Solid& solid) : joint(solid[0]->joint) {
    glm::vec3 normalSum(0);
    float area = 0;
    for (const Facet* facet : solid) {
      for (const glm::vec3& corner : facet->corners) extent.Include(corner);
      planes.emplace_back(facet->Normal(), -glm::dot(facet->Normal(), facet->corners[0]));
      normalSum += facet->Normal() * FacetArea(*facet);
      area += FacetArea(*facet);
    }
    // The normals of a closed solid, each multiplied by its facet's area, add up to zero.
    isClosed = glm::length(normalSum) < 0.01f * area;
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
    // Tests points slightly in front of the facet, so that a solid that only touches it hides it, too.
    constexpr float kDistance = 5e-3f;
    return facet.joint == joint && std::ranges::all_of(facet.corners, [&](const glm::vec3& corner) {
             return Contains(corner + facet.Normal() * kDistance);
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
  for (const Facet& facet : facets_) solids[facet.solidIndex].push_back(&facet);
  std::erase_if(solids, [](const Solid& solid) { return solid.empty(); });
  const std::vector<Hull> hulls(solids.begin(), solids.end());
  Shape simplified;
  for (const Solid& solid : solids) AddSimplified(simplified, solid);
  std::erase_if(simplified.facets_, [&](const Facet& facet) {
    return FacetArea(facet) < kMinFacetArea ||
           std::ranges::any_of(hulls, [&](const Hull& hull) { return hull.Hides(facet); });
  });
  return simplified;
}

}  // namespace engine
