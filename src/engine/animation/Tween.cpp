#include "engine/animation/Tween.h"

#include <glm/gtc/constants.hpp>

#include "engine/object/World.h"

namespace engine {
namespace {

// Calls `apply` in each frame with the eased share of the time that has passed; in the last frame, the share
// is 1.
Routine Animate(Ref<Object> object, float seconds, Ease ease, std::function<void(Object&, float)> apply) {
  for (float time = 0; object && time < seconds; time += World::Current().clock.delta) {
    apply(*object, Eased(ease, time / seconds));
    co_await NextFrame();
  }
  if (object) apply(*object, 1);
}

glm::vec3 OnCurve(const glm::vec3& from, const glm::vec3& startControl, const glm::vec3& endControl,
                  const glm::vec3& to, float t) {
  const float u = 1 - t;
  return u * u * u * from + 3 * u * u * t * startControl + 3 * u * t * t * endControl + t * t * t * to;
}

}  // namespace

float Eased(Ease ease, float progress) {
  constexpr float kOvershoot = 1.70158f;
  const float fromEnd = progress - 1;
  switch (ease) {
    case Ease::InOut:
      return progress * progress * (3 - 2 * progress);
    case Ease::Out:
      return 1 - fromEnd * fromEnd;
    case Ease::Back:
      return 1 + fromEnd * fromEnd * ((kOvershoot + 1) * fromEnd + kOvershoot);
    default:
      return progress;
  }
}

Curve::Curve(const glm::vec3& start, std::span<const glm::vec3> endsAndControls) {
  Add(start);
  glm::vec3 from = start;
  for (size_t i = 0; i + 2 < endsAndControls.size(); i += 3) {
    for (int step = 1; step <= kSamples; ++step)
      Add(OnCurve(from, endsAndControls[i + 1], endsAndControls[i + 2], endsAndControls[i],
                  static_cast<float>(step) / kSamples));
    from = endsAndControls[i];
  }
}

void Curve::Add(const glm::vec3& point) {
  if (count_ == knots_.size()) return;
  const float distance =
      count_ > 0 ? knots_[count_ - 1].distance + glm::distance(knots_[count_ - 1].point, point) : 0;
  knots_[count_++] = {point, distance};
}

glm::vec3 Curve::At(float fraction) const {
  const float distance = std::clamp(fraction, 0.0f, 1.0f) * knots_[count_ - 1].distance;
  size_t nextKnot = 1;
  while (nextKnot + 1 < count_ && knots_[nextKnot].distance < distance) ++nextKnot;
  if (nextKnot >= count_) return knots_[0].point;
  const Knot &a = knots_[nextKnot - 1], &b = knots_[nextKnot];
  return b.distance > a.distance
             ? glm::mix(a.point, b.point, (distance - a.distance) / (b.distance - a.distance))
             : b.point;
}

Routine TurnTo(Ref<Object> object, glm::vec3 eulerDegrees, float seconds, Ease ease) {
  if (!object) co_return;
  const glm::quat from = object->LocalRotation(), to(glm::radians(eulerDegrees));
  co_await Animate(object, seconds, ease,
                   [=](Object& o, float progress) { o.SetLocalRotation(glm::slerp(from, to, progress)); });
}

}  // namespace engine
