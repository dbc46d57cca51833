// Roads, paths and brooks: bands along a way that lie on flat ground, with ragged edges.
#pragma once

#include <span>

#include "engine/look/Shape.h"

namespace content {

// The direction to the right of `along`.
glm::vec2 Aside(glm::vec2 along);
// A band with ragged edges, which thins out over its last `frays` units.
engine::Shape Trodden(std::span<const glm::vec2> way, float width, float ragged, float lift, int seed,
                      float frays = 0);
// Earth with a worn rim and two ruts that carts have left.
engine::Shape Road(std::span<const glm::vec2> way, float width, engine::Colour colour, int seed,
                   float frays = 0);

}  // namespace content
