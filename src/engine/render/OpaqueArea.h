// What lies behind a large solid box of the interface need not be drawn: the depth buffer is set so that the
// graphics card skips it.
#pragma once

#include <optional>

#include "engine/look/Paint.h"

namespace engine {

// The rectangle in which a box hides everything behind it, if it is large enough to save time.
std::optional<PaintRect> OpaqueAreaOf(const PaintBox& box, const PaintRect& clip);
std::vector<PaintRect> OpaqueAreasOf(const PaintList& list);

// Sets the depth in this rectangle, from 0 (nearest) to 1: nothing behind this depth is drawn there. Leaves
// the scissor test on, with this rectangle.
void SetDepth(const PaintRect& rect, float depth, glm::ivec2 targetSize);

}  // namespace engine
