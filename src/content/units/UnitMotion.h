// What every fighter can do with its body, and when its blows land.
#pragma once

#include "engine/animation/Animator.h"

namespace content {

// Boss skills strike at this event.
constexpr const char* kStrikeEvent = "strike";

const engine::AnimatorPlan& FighterMotion();

}  // namespace content
