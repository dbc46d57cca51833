// Sparks, smoke and light that appear for a moment and go away by themselves.
#pragma once

#include "engine/object/Template.h"

namespace drask {

constexpr float kEffectSeconds = 2;

// Without a template nothing is shown.
void ShowEffect(const engine::Template* effect, const glm::vec3& place, float size = 1);
void ShowEffectOn(const engine::Template* effect, engine::Object& unit);
void ClearEffects();  // all that stand by themselves, at once

}  // namespace drask
