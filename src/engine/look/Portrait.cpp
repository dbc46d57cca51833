#include "engine/look/Portrait.h"

#include <glm/gtc/matrix_transform.hpp>

namespace engine {
namespace {

std::unordered_map<uint16_t, Portrait::Declaration>& Declarations() {
  static std::unordered_map<uint16_t, Portrait::Declaration> declarations;
  return declarations;
}

}  // namespace

Picture Portrait::Declare(std::string_view name, BuildScene buildScene, glm::ivec2 pixels) {
  const Picture picture(name);
  Declarations()[picture.Id()] = {std::move(buildScene), pixels};
  return picture;
}

void Portrait::SetCameraAndLight(DrawList& list, const glm::vec3& eye, const glm::vec3& focus,
                                 float halfSize) {
  list.camera.position = eye;
  list.camera.view = glm::lookAtLH(eye, focus, glm::vec3(0, 1, 0));
  list.camera.projection = glm::orthoLH_NO(-halfSize, halfSize, -halfSize, halfSize, 0.1f, 30.0f);
  list.light.toSun = {0.9f, 0.9f, 0.9f};
  list.light.skyPower = 0.8f;
  list.light.shadowRange = 0;
  list.light.fogStart = 1000, list.light.fogEnd = 2000;
}

const Portrait::Declaration* Portrait::Find(const Picture& picture) {
  const auto found = Declarations().find(picture.Id());
  return found == Declarations().end() ? nullptr : &found->second;
}

}  // namespace engine
