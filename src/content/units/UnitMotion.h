// The animation states of all fighters.
#pragma once

#include "engine/animation/Animator.h"

namespace content {

// The event of the "Skill" animation at which a boss's skill hits.
constexpr const char* kStrikeEvent = "strike";

const engine::AnimatorPlan& FighterMotion();

}  // namespace content
