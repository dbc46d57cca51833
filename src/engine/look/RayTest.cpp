#include "engine/look/RayTest.h"

#include "engine/look/Skeleton.h"
#include "engine/object/World.h"

namespace engine {
namespace {

constexpr float kNoHit = std::numeric_limits<float>::max();

// The Möller-Trumbore intersection test. Returns the distance as a multiple of the direction's length.
float DistanceToTriangle(const Ray& ray, const glm::vec3& a, const glm::vec3& b, const glm::vec3& c) {
  const glm::vec3 ab = b - a, ac = c - a, toOrigin = ray.origin - a;
  const glm::vec3 across = glm::cross(ray.direction, ac), side = glm::cross(toOrigin, ab);
  const float determinant = glm::dot(ab, across);
  const float u = glm::dot(toOrigin, across) / determinant, v = glm::dot(ray.direction, side) / determinant;
  const float distance = glm::dot(ac, side) / determinant;
  const bool isHit = u >= 0 && v >= 0 && u + v <= 1 && distance >= 0;  // false for a triangle seen edge-on
  return isHit ? distance : kNoHit;
}

// The ray in the joint's own space.
Ray InJointSpace(const JointRows& joint, const Ray& ray) {
  const glm::mat4 toJointSpace = glm::inverse(
      glm::transpose(glm::mat4(joint.rows[0], joint.rows[1], joint.rows[2], glm::vec4(0, 0, 0, 1))));
  return {glm::vec3(toJointSpace * glm::vec4(ray.origin, 1)),
          glm::vec3(toJointSpace * glm::vec4(ray.direction, 0))};
}

float DistanceToMesh(const Ray& ray, const Mesh& mesh, const JointRows* joints) {
  std::array<std::optional<Ray>, kJoints> rays;
  float nearest = kNoHit;
  for (size_t i = 0; i < mesh.indices.size(); i += 3) {
    const MeshVertex &a = mesh.vertices[mesh.indices[i]], &b = mesh.vertices[mesh.indices[i + 1]],
                     &c = mesh.vertices[mesh.indices[i + 2]];
    const auto joint = static_cast<size_t>(a.joint);
    if (!rays[joint]) rays[joint] = InJointSpace(joints[joint], ray);
    nearest = std::min(nearest, DistanceToTriangle(*rays[joint], a.position, b.position, c.position));
  }
  return nearest;
}

}  // namespace

// In the DrawContext, 0 is the time since the last frame, and `true` is isRayTest: objects are drawn to find
// what was tapped.
RayTest::RayTest(const World& world, const Ray& ray)
    : ray_(ray), context_{world.clock.now, 0, world.clock.stepFraction, ray.origin, true} {
  // Full detail at any distance.
  drawList_.minScreenFractionForDetail = drawList_.minScreenFractionForFigureDetail = 0;
}

std::optional<float> RayTest::DistanceTo(Drawable& drawable) {
  const glm::mat4 transform = drawable.TransformAt(context_.stepFraction);
  const glm::vec3 offset = glm::vec3(transform[3]) - ray_.origin;
  const glm::vec3 perpendicular = offset - ray_.direction * glm::dot(offset, ray_.direction);
  if (glm::length(perpendicular) > drawable.BoundingRadius() * ScaleOf(transform)) return {};

  drawList_.Clear();
  drawable.Draw(drawList_, transform, context_);
  float nearest = kNoHit;
  for (size_t mesh = 0; mesh < drawList_.meshes.size(); ++mesh)
    for (const MeshInstance& instance : drawList_.meshes[mesh])
      nearest = std::min(nearest, DistanceToMesh(ray_, MeshLibrary::Get(static_cast<MeshId>(mesh)),
                                                 &drawList_.joints[instance.firstJoint]));
  if (nearest == kNoHit) return {};
  return nearest;
}

}  // namespace engine
