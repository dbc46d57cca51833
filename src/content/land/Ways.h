// Roads, paths and brooks: bands along a way that lie on flat ground, with edges that no gardener has drawn.
#pragma once

#include <span>

#include "engine/look/Shape.h"

namespace content {

// To the right of somebody who follows a way.
glm::vec2 Aside(glm::vec2 along);
// Its last `frays` units lose themselves in the grass.
engine::Shape Trodden(std::span<const glm::vec2> way, float width, float ragged, float lift, int seed,
                      float frays = 0);
// Earth with a worn rim and two ruts that carts have left.
engine::Shape Road(std::span<const glm::vec2> way, float width, engine::Colour colour, int seed,
                   float frays = 0);

}  // namespace content
