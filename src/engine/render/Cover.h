// What lies under a large solid box of the interface is never seen: the depth buffer keeps it from being
// drawn.
#pragma once

#include <optional>

#include "engine/look/Paint.h"

namespace engine {

// The rectangle in which a box hides everything below it, if it is worth sparing.
std::optional<PaintRect> CoverOf(const PaintBox& box, const PaintRect& clip);
std::vector<PaintRect> CoversOf(const PaintList& list);

// Keeps away what is deeper than `depth`. Leaves the scissor test on this rectangle.
void ClearDepth(const PaintRect& rect, float depth, glm::ivec2 targetSize);

}  // namespace engine
