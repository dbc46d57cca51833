// Motion along a line or a curve over some game time, as a routine to start or to wait for.
#pragma once

#include "engine/object/Object.h"

namespace engine {

enum class Ease { Linear, InOut, Out, Back };
float Eased(Ease ease, float share);

Routine MoveTo(Ref<Object> object, glm::vec3 localPosition, float seconds, Ease ease = Ease::Linear);
Routine TurnTo(Ref<Object> object, glm::vec3 eulerDegrees, float seconds, Ease ease = Ease::Linear);
Routine ScaleTo(Ref<Object> object, glm::vec3 scale, float seconds, Ease ease = Ease::Linear);

// A smooth path of cubic curves from where the object stands. Points come in threes: the end of a curve, the
// control after its start, the control before its end.
Routine FollowPath(Ref<Object> object, std::vector<glm::vec3> points, float seconds, bool looksAhead,
                   std::function<void()> onDone = {});

}  // namespace engine
