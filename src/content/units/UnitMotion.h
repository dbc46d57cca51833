// The animation states of all fighters, and when their blows land.
#pragma once

#include "engine/animation/Animator.h"

namespace content {

// Boss skills strike at this event.
constexpr const char* kStrikeEvent = "strike";

const engine::AnimatorPlan& FighterMotion();

}  // namespace content
