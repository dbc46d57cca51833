// Saves the drawing of what a large solid box of the interface covers, by the depth buffer.
#pragma once

#include <optional>

#include "engine/look/Paint.h"

namespace engine {

// The rectangle in which a box hides everything below it, if it is large enough to save time.
std::optional<PaintRect> CoverOf(const PaintBox& box, const PaintRect& clip);
std::vector<PaintRect> CoversOf(const PaintList& list);

// Sets the depth in this rectangle: nothing deeper is drawn there. Leaves the scissor test on it.
void ClearDepth(const PaintRect& rect, float depth, glm::ivec2 targetSize);

}  // namespace engine
