// Short visual effects, which remove themselves after two seconds.
#pragma once

#include "engine/object/Template.h"

namespace drask {

constexpr float kEffectSeconds = 2;

// Nothing is shown if `effect` is null.
void ShowEffect(const engine::Template* effect, const glm::vec3& position, float size = 1);
void ShowEffectOn(const engine::Template* effect, engine::Object& unit);
void ClearEffects();  // removes all effects at once, except those attached to a unit

}  // namespace drask
