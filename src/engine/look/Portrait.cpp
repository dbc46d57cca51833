#include "engine/look/Portrait.h"

#include <glm/gtc/matrix_transform.hpp>

namespace engine {
namespace {

std::unordered_map<uint16_t, Portrait::Order>& Orders() {
  static std::unordered_map<uint16_t, Portrait::Order> orders;
  return orders;
}

}  // namespace

Picture Portrait::Declare(std::string_view name, BuildScene buildScene, glm::ivec2 pixels) {
  const Picture picture(name);
  Orders()[picture.Id()] = {std::move(buildScene), pixels};
  return picture;
}

void Portrait::Frame(DrawList& list, const glm::vec3& eye, const glm::vec3& focus, float half) {
  list.camera.position = eye;
  list.camera.view = glm::lookAtLH(eye, focus, glm::vec3(0, 1, 0));
  list.camera.projection = glm::orthoLH_NO(-half, half, -half, half, 0.1f, 30.0f);
  list.light.toSun = {0.9f, 0.9f, 0.9f};
  list.light.skyPower = 0.8f;
  list.light.shadowRange = 0;
  list.light.fogStart = 1000, list.light.fogEnd = 2000;
}

const Portrait::Order* Portrait::Find(const Picture& picture) {
  const auto found = Orders().find(picture.Id());
  return found == Orders().end() ? nullptr : &found->second;
}

}  // namespace engine
