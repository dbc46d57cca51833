#include "engine/look/Shape.h"

#include <glm/gtc/constants.hpp>

namespace engine {
namespace {

// A random number from 0 to 1, always the same for one position.
float RandomAt(glm::vec3 position, int seed = 0) {
  const glm::ivec3 cell(glm::floor(position * 61.0f + 0.5f));
  uint32_t hash = cell.x * 73856093u ^ cell.y * 19349663u ^ cell.z * 83492791u ^ seed * 2654435761u;
  hash ^= hash >> 15, hash *= 2246822519u, hash ^= hash >> 13;
  return (hash & 0xffff) / 65535.0f;
}

glm::vec3 PointOnCircle(int side, int sides, float radius, float height) {
  // Turned by half a side, so that the sides of a four-sided column are parallel to the axes.
  const float angle = (side + 0.5f) / sides * glm::two_pi<float>();
  return {std::sin(angle) * radius, height, std::cos(angle) * radius};
}

Joint OppositeJoint(Joint joint) {
  switch (joint) {
    case Joint::ArmL:
      return Joint::ArmR;
    case Joint::HandL:
      return Joint::HandR;
    case Joint::LegL:
      return Joint::LegR;
    case Joint::WingL:
      return Joint::WingR;
    case Joint::BeastLegFL:
      return Joint::BeastLegFR;
    case Joint::BeastLegBL:
      return Joint::BeastLegBR;
    default:
      return joint;
  }
}

}  // namespace

glm::vec3 Facet::Normal() const {
  const glm::vec3 normal = glm::cross(corners[1] - corners[0], corners[2] - corners[0]);
  const float length = glm::length(normal);
  return length > 0 ? normal / length : glm::vec3(0, 1, 0);
}

void Shape::AddTriangle(glm::vec3 a, glm::vec3 b, glm::vec3 c) {
  if (a == b || b == c || c == a) return;
  facets_.push_back({{a, b, c}, {}, Joint::Root});
}

void Shape::AddQuad(glm::vec3 a, glm::vec3 b, glm::vec3 c, glm::vec3 d) {
  AddTriangle(a, b, c);
  AddTriangle(a, c, d);
}

Shape& Shape::Move(glm::vec3 offset) & {
  for (Facet& facet : facets_)
    for (glm::vec3& corner : facet.corners) corner += offset;
  return *this;
}

Shape& Shape::Turn(glm::vec3 degrees) & {
  const glm::vec3 angle = glm::radians(degrees);
  const glm::quat rotation = glm::angleAxis(angle.y, glm::vec3(0, 1, 0)) *
                             glm::angleAxis(angle.x, glm::vec3(1, 0, 0)) *
                             glm::angleAxis(angle.z, glm::vec3(0, 0, 1));
  for (Facet& facet : facets_)
    for (glm::vec3& corner : facet.corners) corner = rotation * corner;
  return *this;
}

Shape& Shape::Scale(glm::vec3 factor) & {
  const bool isMirrored = factor.x * factor.y * factor.z < 0;
  for (Facet& facet : facets_) {
    for (glm::vec3& corner : facet.corners) corner *= factor;
    if (!isMirrored) continue;
    std::swap(facet.corners[0], facet.corners[1]);
    std::swap(facet.sway[0], facet.sway[1]);
  }
  return *this;
}

Shape& Shape::Taper(float topScale) & {
  float bottom = 1e9f, top = -1e9f;
  for (const Facet& facet : facets_)
    for (const glm::vec3& corner : facet.corners) {
      bottom = std::min(bottom, corner.y);
      top = std::max(top, corner.y);
    }
  if (top <= bottom) return *this;
  for (Facet& facet : facets_)
    for (glm::vec3& corner : facet.corners) {
      const float width = glm::mix(1.0f, topScale, (corner.y - bottom) / (top - bottom));
      corner.x *= width, corner.z *= width;
    }
  return *this;
}

Shape& Shape::Paint(Colour colour) & {
  for (Facet& facet : facets_) facet.colour = colour;
  return *this;
}

Shape& Shape::PaintTop(Colour colour, float minNormalY) & {
  for (Facet& facet : facets_)
    if (facet.Normal().y > minNormalY) facet.colour = colour;
  return *this;
}

Shape& Shape::LightFromAbove(float amount) & {
  for (Facet& facet : facets_) {
    const float normalY = facet.Normal().y;
    if (normalY > 0.5f) facet.colour = facet.colour.Lighter(amount);
    else if (normalY < -0.5f) facet.colour = facet.colour.Darker(amount);
  }
  return *this;
}

Shape& Shape::VaryBrightness(float amount) & {
  for (Facet& facet : facets_) {
    const float change = (RandomAt(facet.Middle()) - 0.5f) * 2 * amount;
    facet.colour = change > 0 ? facet.colour.Lighter(change) : facet.colour.Darker(-change);
  }
  return *this;
}

Shape& Shape::Glow(float amount) & {
  // A facet's alpha is not its opacity: it stores the glow, from 1 (none) to 0 (full).
  for (Facet& facet : facets_) facet.colour = facet.colour.WithAlpha(1 - amount);
  return *this;
}

Shape& Shape::SwayEndInWind(glm::vec3 freeEnd) & {
  for (Facet& facet : facets_)
    for (int i = 0; i < 3; ++i)
      facet.sway[i] =
          std::clamp(glm::dot(facet.corners[i], freeEnd) / glm::dot(freeEnd, freeEnd), 0.0f, 1.0f);
  return *this;
}

Shape& Shape::BakePose(std::span<const glm::mat4> joints) & {
  for (Facet& facet : facets_) {
    for (glm::vec3& corner : facet.corners)
      corner = joints[static_cast<size_t>(facet.joint)] * glm::vec4(corner, 1);
    facet.joint = Joint::Root;
  }
  return *this;
}

Shape& Shape::On(Joint joint) & {
  for (Facet& facet : facets_) facet.joint = joint;
  return *this;
}

Shape& Shape::AddMirrorImage() & {
  Shape other = *this;
  other.Scale({-1, 1, 1});
  for (Facet& facet : other.facets_) facet.joint = OppositeJoint(facet.joint);
  return *this += other;
}

Shape& Shape::operator+=(const Shape& other) & {
  const size_t first = facets_.size();
  facets_.insert(facets_.end(), other.facets_.begin(), other.facets_.end());
  // The solids are numbered, so that Simplified() can simplify them one by one.
  for (size_t i = first; i < facets_.size(); ++i) facets_[i].solidIndex += solidCount_;
  solidCount_ += other.solidCount_;
  return *this;
}

Shape Box(glm::vec3 size) { return BevelledBox(size, 0); }

Shape BevelledBox(glm::vec3 size, float bevel) {
  const float x = size.x / 2, z = size.z / 2, y = size.y;
  Shape block;
  if (bevel <= 0) {
    const glm::vec3 bottom[] = {{-x, 0, -z}, {x, 0, -z}, {x, 0, z}, {-x, 0, z}};
    const glm::vec3 up(0, y, 0);
    for (int i = 0; i < 4; ++i) {
      const glm::vec3 a = bottom[i], b = bottom[(i + 1) % 4];
      block.AddQuad(a, a + up, b + up, b);
    }
    block.AddQuad(bottom[0] + up, bottom[3] + up, bottom[2] + up, bottom[1] + up);
    block.AddQuad(bottom[0], bottom[1], bottom[2], bottom[3]);
    return block;
  }
  // The outline has eight corners; above the height `shoulder`, the block narrows to its top.
  const float inX = x - bevel, inZ = z - bevel;
  const glm::vec2 outline[] = {{-inX, -z}, {inX, -z}, {x, -inZ}, {x, inZ},
                               {inX, z},   {-inX, z}, {-x, inZ}, {-x, -inZ}};
  const glm::vec2 topCorners[] = {{-inX, -inZ}, {inX, -inZ}, {inX, -inZ}, {inX, inZ},
                                  {inX, inZ},   {-inX, inZ}, {-inX, inZ}, {-inX, -inZ}};
  const float shoulder = y - bevel;
  for (int i = 0; i < 8; ++i) {
    const int nextCorner = (i + 1) % 8;
    const glm::vec2 a = outline[i], b = outline[nextCorner];
    block.AddQuad({a.x, 0, a.y}, {a.x, shoulder, a.y}, {b.x, shoulder, b.y}, {b.x, 0, b.y});
    block.AddQuad({a.x, shoulder, a.y}, {topCorners[i].x, y, topCorners[i].y},
                  {topCorners[nextCorner].x, y, topCorners[nextCorner].y}, {b.x, shoulder, b.y});
  }
  block.AddQuad({-inX, y, -inZ}, {-inX, y, inZ}, {inX, y, inZ}, {inX, y, -inZ});
  return block;
}

Shape Cylinder(float radius, float height, int sides, float topScale) {
  const glm::vec2 profile[] = {{0, 0}, {radius, 0}, {radius * topScale, height}, {0, height}};
  return SolidOfRevolution(profile, sides);
}

Shape Cone(float radius, float height, int sides) { return Cylinder(radius, height, sides, 0); }

Shape Ball(float radius, int sides, int rings) {
  std::vector<glm::vec2> profile;
  for (int ring = 0; ring <= rings; ++ring) {
    const float angle = glm::pi<float>() * ring / rings;
    const bool isPole = ring == 0 || ring == rings;
    profile.push_back({isPole ? 0 : std::sin(angle) * radius, -std::cos(angle) * radius});
  }
  return SolidOfRevolution(profile, sides);
}

Shape Rock(float radius, int seed) {
  const Shape ball = Ball(radius, 6, 4);
  Shape rock;
  auto moveCorner = [&](glm::vec3 corner) {
    const glm::vec3 scaled = corner * (0.75f + 0.5f * RandomAt(corner, seed));
    return glm::vec3(scaled.x, scaled.y * 0.7f + radius * 0.35f, scaled.z);
  };
  for (const Facet& facet : ball.Facets())
    rock.AddTriangle(moveCorner(facet.corners[0]), moveCorner(facet.corners[1]),
                     moveCorner(facet.corners[2]));
  return rock;
}

Shape Roof(glm::vec3 size) {
  const float x = size.x / 2, z = size.z / 2, y = size.y;
  const glm::vec3 frontRidge(0, y, z), backRidge(0, y, -z);
  Shape roof;
  roof.AddQuad({-x, 0, -z}, {-x, 0, z}, frontRidge, backRidge);
  roof.AddQuad({x, 0, z}, {x, 0, -z}, backRidge, frontRidge);
  roof.AddTriangle({-x, 0, z}, {x, 0, z}, frontRidge);
  roof.AddTriangle({x, 0, -z}, {-x, 0, -z}, backRidge);
  roof.AddQuad({-x, 0, -z}, {x, 0, -z}, {x, 0, z}, {-x, 0, z});
  return roof;
}

Shape SolidOfRevolution(std::span<const glm::vec2> profile, int sides) {
  Shape solid;
  for (size_t i = 0; i + 1 < profile.size(); ++i)
    for (int side = 0; side < sides; ++side) {
      const auto [r0, h0] = std::pair(profile[i].x, profile[i].y);
      const auto [r1, h1] = std::pair(profile[i + 1].x, profile[i + 1].y);
      const int nextSide = (side + 1) % sides;
      const glm::vec3 a = PointOnCircle(side, sides, r0, h0), b = PointOnCircle(nextSide, sides, r0, h0);
      const glm::vec3 c = PointOnCircle(nextSide, sides, r1, h1), d = PointOnCircle(side, sides, r1, h1);
      solid.AddTriangle(a, b, c);
      solid.AddTriangle(a, c, d);
    }
  return solid;
}

Shape Strip(std::span<const glm::vec2> path, float width, float lift) {
  Shape strip;
  std::vector<glm::vec3> edge;
  for (size_t i = 0; i < path.size(); ++i) {
    const glm::vec2 direction = path[std::min(i + 1, path.size() - 1)] - path[i == 0 ? 0 : i - 1];
    const glm::vec2 side = glm::normalize(glm::vec2(-direction.y, direction.x)) * width / 2.0f;
    for (glm::vec2 point : {path[i] + side, path[i] - side}) edge.push_back({point.x, lift, point.y});
  }
  for (size_t i = 0; i + 3 < edge.size(); i += 2)
    strip.AddQuad(edge[i], edge[i + 2], edge[i + 3], edge[i + 1]);
  return strip;
}

Shape Plate(std::span<const glm::vec2> outline, float thickness) {
  const float halfThickness = thickness / 2;
  Shape plate;
  for (size_t i = 0; i < outline.size(); ++i) {
    const glm::vec2 a = outline[i], b = outline[(i + 1) % outline.size()], first = outline[0];
    plate.AddTriangle({first, halfThickness}, {a, halfThickness}, {b, halfThickness});
    plate.AddTriangle({first, -halfThickness}, {b, -halfThickness}, {a, -halfThickness});
    plate.AddQuad({a, halfThickness}, {a, -halfThickness}, {b, -halfThickness}, {b, halfThickness});
  }
  return plate;
}

Shape Ring(float radius, float thickness, int sides) {
  const float halfThickness = thickness / 2;
  const glm::vec2 profile[] = {{radius + halfThickness, 0},
                               {radius, halfThickness},
                               {radius - halfThickness, 0},
                               {radius, -halfThickness},
                               {radius + halfThickness, 0}};
  return SolidOfRevolution(profile, sides);
}

}  // namespace engine
