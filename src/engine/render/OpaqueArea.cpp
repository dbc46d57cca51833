#include "engine/render/OpaqueArea.h"

#include <epoxy/gl.h>

namespace engine {
namespace {

constexpr float kMinArea = 40000;  // square pixels

}  // namespace

std::optional<PaintRect> OpaqueAreaOf(const PaintBox& box, const PaintRect& clip) {
  const bool isSolid = box.top.a == 255 && box.bottom.a == 255 && box.blur == 0;
  if (!isSolid || box.rotation != 0 || box.picture || box.fillMode != FillMode::Whole) return std::nullopt;
  const PaintRect& rect = box.rect;
  // Inside the border and the rounded corners.
  const float corner = std::min(box.corner, std::min(rect.width, rect.height) / 2);
  const float inset = box.border + corner * 0.3f + 1;
  const glm::vec2 minCorner =
      glm::ceil(glm::max(glm::vec2(rect.x, rect.y) + inset, glm::vec2(clip.x, clip.y)));
  const glm::vec2 maxCorner =
      glm::floor(glm::min(glm::vec2(rect.x + rect.width, rect.y + rect.height) - inset,
                          glm::vec2(clip.x + clip.width, clip.y + clip.height)));
  const glm::vec2 size = maxCorner - minCorner;
  if (size.x <= 0 || size.y <= 0 || size.x * size.y < kMinArea) return std::nullopt;
  return PaintRect{minCorner.x, minCorner.y, size.x, size.y};
}

std::vector<PaintRect> OpaqueAreasOf(const PaintList& list) {
  std::vector<PaintRect> areas;
  for (const PaintList::Item& item : list.items)
    if (item.kind == PaintList::Item::Kind::Box)
      if (const auto area = OpaqueAreaOf(list.boxes[item.index], item.clip)) areas.push_back(*area);
  return areas;
}

void SetDepth(const PaintRect& rect, float depth, glm::ivec2 targetSize) {
  glEnable(GL_SCISSOR_TEST);
  glScissor(rect.x, targetSize.y - rect.y - rect.height, rect.width, rect.height);
  glClearDepth(depth);
  glClear(GL_DEPTH_BUFFER_BIT);
  glClearDepth(1);
}

}  // namespace engine
