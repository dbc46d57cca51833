// Roads, paths and brooks: flat bands on the ground along a line of points, with ragged edges.
#pragma once

#include <span>

#include "engine/look/Shape.h"

namespace content {

// The direction, turned left by 90 degrees, with length 1.
glm::vec2 TurnedLeft(glm::vec2 direction);
// A band with ragged edges, `lift` units above the ground, which narrows to a point over its last
// `fadeLength` units.
engine::Shape RaggedBand(std::span<const glm::vec2> path, float width, float raggedness, float lift, int seed,
                         float fadeLength = 0);
// Earth with a worn rim and two tracks of cart wheels.
engine::Shape Road(std::span<const glm::vec2> path, float width, engine::Colour colour, int seed,
                   float fadeLength = 0);

}  // namespace content
