// Uses the depth buffer to skip the drawing of what a large solid box of the interface covers.
#pragma once

#include <optional>

#include "engine/look/Paint.h"

namespace engine {

// The rectangle in which a box hides everything below it, if it is large enough to save time.
std::optional<PaintRect> CoverOf(const PaintBox& box, const PaintRect& clip);
std::vector<PaintRect> CoversOf(const PaintList& list);

// Sets the depth in this rectangle: nothing behind it is drawn there. Leaves the scissor test on, with this
// rectangle.
void ClearDepth(const PaintRect& rect, float depth, glm::ivec2 targetSize);

}  // namespace engine
