// Smooth motion: a routine that turns an object over some game time, and the curved path of a shot.
#pragma once

#include "engine/object/Object.h"

namespace engine {

enum class Ease { Linear, InOut, Out, Back };  // Back goes a little past the end, then returns to it
float Eased(Ease ease, float progress);

Routine TurnTo(Ref<Object> object, glm::vec3 eulerDegrees, float seconds, Ease ease = Ease::Linear);

// A path of cubic Bézier curves with an even speed. `endsAndControls` has three points for each curve: its
// end, the control point after its start, and the control point before its end.
class Curve {
 public:
  Curve() = default;
  Curve(const glm::vec3& start, std::span<const glm::vec3> endsAndControls);
  glm::vec3 At(float fraction) const;

 private:
  static constexpr int kSamples = 5;  // straight segments that replace a curve
  static constexpr size_t kMaxCurves = 6;
  struct Knot {
    glm::vec3 point{0};
    float distance = 0;  // from the start
  };
  void Add(const glm::vec3& point);

  std::array<Knot, kSamples * kMaxCurves + 1> knots_{};
  size_t count_ = 0;
};

}  // namespace engine
