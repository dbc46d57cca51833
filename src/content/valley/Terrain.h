// The shape of the valley: where it is flat, where it rises, where the Drask have burnt it, and the brook.
#pragma once

#include <span>

#include "engine/look/Shape.h"

namespace content {

// A pseudorandom number from 0 to 1, always the same for a seed: the land is the same in every game.
float SeededRandom(int seed);

float LandHeight(float x, float z);
// How much of the ground the Drask's ashes cover, from 0 to 1.
float AshFraction(float z);
// The brook's middle line, from the western hills past the mill and back to the west.
std::span<const glm::vec2> Brook();
float DistanceToBrook(glm::vec2 position);

}  // namespace content
