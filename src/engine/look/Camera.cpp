#include "engine/look/Camera.h"

#include <glm/gtc/constants.hpp>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/look/Drawable.h"
#include "engine/look/ObjectHider.h"
#include "engine/object/World.h"

namespace engine {
namespace {

// The camera's view frustum without the far plane.
class Frustum {
 public:
  explicit Frustum(const glm::mat4& toClipSpace) {
    const glm::mat4 rows = glm::transpose(toClipSpace);
    planes_ = {rows[3] + rows[0], rows[3] - rows[0], rows[3] + rows[1], rows[3] - rows[1], rows[3] + rows[2]};
    for (glm::vec4& plane : planes_) plane /= glm::length(glm::vec3(plane));
  }
  bool Touches(const glm::vec3& centre, float radius) const {
    for (const glm::vec4& plane : planes_)
      if (glm::dot(plane, glm::vec4(centre, 1)) < -radius) return false;
    return true;
  }

 private:
  std::array<glm::vec4, 5> planes_;
};

// The distance that the air has moved. It starts again at 0 after a distance at which every wave that is
// computed from it ends a period, so that clouds and flags don't jump.
float WindAt(double now) {
  constexpr double kSpeed = 1.6, kPeriod = 1000 * glm::two_pi<double>();
  return static_cast<float>(std::fmod(now * kSpeed, kPeriod));
}

// Added to an object's radius: its long shadow can be seen when the object itself is outside the picture.
constexpr float kShadowReach = 4;

constexpr float kMaxFieldOfView = 110;  // degrees; a wider view would be distorted in a tall, narrow window

}  // namespace

CameraView Camera::View(glm::vec2 screenSize) const {
  CameraView cameraView;
  const float aspect = screenSize.x * viewport.z / std::max(1.0f, screenSize.y * viewport.w);
  cameraView.position = object->Position() + shakeOffset;
  cameraView.view = glm::lookAtLH(cameraView.position, cameraView.position + object->Forward(), object->Up());
  const float halfHeight = orthographicSize;
  cameraView.projection = isOrthographic
                              ? glm::orthoLH_NO(-halfHeight * aspect, halfHeight * aspect, -halfHeight,
                                                halfHeight, -100.0f, farPlane)
                              : glm::perspectiveLH_NO(glm::radians(std::min(fieldOfView, kMaxFieldOfView)),
                                                      aspect, std::max(0.01f, nearPlane), farPlane);
  cameraView.hasSky = hasSky;
  cameraView.clearColour = clearColour;
  cameraView.viewport = viewport;
  return cameraView;
}

Ray Camera::RayThrough(glm::vec2 point, glm::vec2 screenSize) const {
  const CameraView cameraView = View(screenSize);
  const glm::vec2 windowFraction(point.x / screenSize.x, 1 - point.y / screenSize.y);
  const glm::vec2 clipPoint =
      (windowFraction - glm::vec2(viewport)) / glm::vec2(viewport.z, viewport.w) * 2.0f - 1.0f;
  const glm::mat4 fromClipSpace = glm::inverse(cameraView.projection * cameraView.view);
  const glm::vec4 nearPoint = fromClipSpace * glm::vec4(clipPoint, -1, 1),
                  farPoint = fromClipSpace * glm::vec4(clipPoint, 1, 1);
  const glm::vec3 start = glm::vec3(nearPoint) / nearPoint.w;
  return {start, glm::normalize(glm::vec3(farPoint) / farPoint.w - start)};
}

glm::vec3 Camera::ToViewport(const glm::vec3& world, glm::vec2 screenSize) const {
  const CameraView cameraView = View(screenSize);
  const glm::vec4 inCameraSpace = cameraView.view * glm::vec4(world, 1),
                  clip = cameraView.projection * inCameraSpace;
  const glm::vec2 clipPoint = glm::vec2(clip) / (std::abs(clip.w) > 1e-6f ? std::abs(clip.w) : 1e-6f);
  return {glm::vec2(viewport) + (clipPoint * 0.5f + 0.5f) * glm::vec2(viewport.z, viewport.w),
          inCameraSpace.z};
}

std::vector<Camera*> ActiveCameras(World& world) {
  std::vector<Camera*> cameras = world.renderLists.cameras;
  std::erase_if(cameras, [](const Camera* camera) { return !camera->IsActiveAndEnabled(); });
  std::stable_sort(cameras.begin(), cameras.end(),
                   [](const Camera* a, const Camera* b) { return a->order < b->order; });
  return cameras;
}

void GatherScene(World& world, const Camera& camera, glm::vec2 screenSize, float delta, DrawList& list) {
  list.Clear();
  list.camera = camera.View(screenSize);
  list.light = Daylight();
  for (const Sunlight* sun : world.renderLists.suns) {
    if (!sun->object->IsActive()) continue;
    list.light = sun->light;
    if (!sun->enabled()) list.light.sunPower = 0;
    break;
  }
  if (camera.sceneLightOverride) list.light = *camera.sceneLightOverride;
  list.light.sunPower *= camera.lightFactor;
  list.light.skyPower *= camera.lightFactor;
  list.wind = WindAt(world.clock.now);

  const Frustum frustum(list.camera.projection * list.camera.view);
  const Drawable::DrawContext context{world.clock.now, delta, world.clock.stepFraction, list.camera.position};
  const ObjectHiders hiders(world);
  for (Drawable* item : world.renderLists.drawables) {
    const float opacity = 1 - hiders.TransparencyOf(*item->object);
    if (opacity <= 0) continue;
    const glm::mat4 transform = item->TransformAt(context.stepFraction);
    const float radius = item->BoundingRadius() * ScaleOf(transform) + kShadowReach;
    if (!frustum.Touches(glm::vec3(transform[3]), radius)) continue;
    const uint8_t ownAlpha = item->appearance.tint.a;
    item->appearance.tint.a = static_cast<uint8_t>(static_cast<float>(ownAlpha) * opacity);
    item->Draw(list, transform, context);
    item->appearance.tint.a = ownAlpha;
  }
}

}  // namespace engine
