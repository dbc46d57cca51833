/*
 * Computes where each active child widget belongs and writes that into its placement. Arrange
 * collects the children, then either spreads them along an arc or treats row, column and grid
 * alike: as a table whose columns and rows are as large as their largest item. PutAt stores each
 * result as a middle point, measured from the parent's lower left corner.
 */
#include "engine/ui/Layout.h"

namespace engine {
namespace {

void PutAt(Widget& widget, glm::vec2 middle) {
  Placement placement = widget.GetPlacement();
  placement.anchorMin = placement.anchorMax = place::BottomLeft;
  placement.pivot = place::Middle;
  placement.position = middle;
  widget.SetPlacement(placement);
}

}  // namespace

void Layout::SetPlan(const Plan& plan) {
  plan_ = plan;
  RequestRedraw();
}

void Layout::Arrange(const Area& area) {
  std::vector<Widget*> items;
  for (Object* child : object->Children())
    if (child->IsActiveSelf())
      if (auto* widget = child->Get<Widget>()) items.push_back(widget);
  // Also keeps a row from getting zero columns, by which the code below divides.
  if (items.empty()) return;
  const int count = static_cast<int>(items.size());

  if (plan_.kind == Kind::Ring) {
    // An arc has an item at each end. The ends of a closed ring are one place, which gets only one item.
    const float angleRange = plan_.until - plan_.from;
    // Three items from 0 to 180 have 2 gaps and stand at 0, 90 and 180; four on a closed ring have
    // 4 gaps of 90. The minimum of 1 lets a single item on an arc stand at plan_.from.
    const int gaps = std::abs(angleRange) < 360 ? std::max(count - 1, 1) : count;
    for (int i = 0; i < count; ++i) {
      const float angle = glm::radians(plan_.from + angleRange * static_cast<float>(i) / gaps);
      PutAt(*items[i], area.Size() / 2.0f + plan_.radius * glm::vec2(std::cos(angle), std::sin(angle)));
    }
    return;
  }

  const int columns = plan_.kind == Kind::Row ? count : plan_.kind == Kind::Column ? 1 : plan_.columns;
  const int rows = (count + columns - 1) / columns;
  std::vector<float> widths(columns), heights(rows);
  for (int i = 0; i < count; ++i) {
    const glm::vec2 size = items[i]->GetPlacement().size;
    widths[i % columns] = std::max(widths[i % columns], size.x);
    heights[i / columns] = std::max(heights[i / columns], size.y);
  }
  glm::vec2 contentSize(plan_.gap * static_cast<float>(columns - 1),
                        plan_.gap * static_cast<float>(rows - 1));
  for (float width : widths) contentSize.x += width;
  for (float height : heights) contentSize.y += height;

  if (plan_.growsWithItems) OwnWidget().SetSize(contentSize);
  // A widget that grows has just taken the content's size, which `area` doesn't reflect, so
  // nothing is left to align.
  const glm::vec2 corner = plan_.growsWithItems ? glm::vec2(0) : (area.Size() - contentSize) * plan_.align;
  // y points up, so the rows are placed from the top down: two rows of 40 with a gap of 8 start at
  // 88 and have their middles at 68 and 20, above the corner.
  float y = corner.y + contentSize.y;
  for (int row = 0, i = 0; row < rows; ++row) {
    float x = corner.x;
    for (int column = 0; column < columns && i < count; ++column, ++i) {
      PutAt(*items[i], {x + widths[column] / 2, y - heights[row] / 2});
      x += widths[column] + plan_.gap;
    }
    y -= heights[row] + plan_.gap;
  }
}

}  // namespace engine
