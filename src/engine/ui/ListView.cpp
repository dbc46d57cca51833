/*
 * Shows a long list with a small pool of cell objects inside a ScrollView's content. DataChanged
 * sizes the content for all items and binds the visible cells anew; scrolling and a changed view
 * size call Refresh, which then binds only the items that have come into view. cells_ records
 * which item each cell shows, with -1 for a free cell. Without an adapter's count function,
 * nothing is laid out or bound.
 */
#include "engine/ui/ListView.h"

namespace engine {

void ListView::OnCreate() {
  WidgetPart::OnCreate();
  OwnScrollView().onScrolled.Add([this] { Refresh(/*bindAll=*/false); });
}

ScrollView& ListView::OwnScrollView() {
  if (!scroll_) scroll_ = object->Get<ScrollView>();
  if (!scroll_) scroll_ = &object->Add<ScrollView>();
  return *scroll_;
}

// Cells that an earlier adapter made stay in the pool, so the new bind must be able to fill them.
void ListView::SetAdapter(Adapter adapter) {
  adapter_ = std::move(adapter);
  DataChanged();
}

void ListView::OnEnable() {
  WidgetPart::OnEnable();
  DataChanged();
}

// A window that grows shows more cells.
void ListView::OnFrame() {
  if (OwnWidget().Bounds().Size() != lastViewSize_) Refresh(/*bindAll=*/false);
}

glm::vec2 ListView::OffsetOf(int index) {
  const glm::vec2 step = grid_.cell + grid_.gap;
  const int line = index / grid_.cellsPerLine, indexInLine = index % grid_.cellsPerLine;
  const bool isVertical = OwnScrollView().isVertical;
  return glm::vec2(grid_.margin) +
         step * (isVertical ? glm::vec2(indexInLine, line) : glm::vec2(line, indexInLine));
}

void ListView::FitContent() {
  const int count = adapter_.count ? adapter_.count() : 0;
  const int lines = (count + grid_.cellsPerLine - 1) / grid_.cellsPerLine;
  // Measures up to the last place of the last line, even if that line isn't full: 7 items at 3 per
  // line need 3 lines, so the place with index 8 sets the size.
  const glm::vec2 lastCell =
      OffsetOf(std::max(0, lines - 1) * grid_.cellsPerLine + grid_.cellsPerLine - 1) + grid_.cell;
  Widget& content = OwnScrollView().Content();
  content.SetSize(count == 0 ? glm::vec2(1) : lastCell + glm::vec2(grid_.margin));
  OwnScrollView().SetContentPosition(content.Position());
}

void ListView::DataChanged() {
  if (!adapter_.count) return;
  // Comes before Refresh, which reads the content's bounds to find the visible items.
  FitContent();
  Refresh(/*bindAll=*/true);
}

void ListView::Refresh(bool bindAll) {
  if (!adapter_.count) return;
  const Area visibleArea = OwnWidget().Bounds();
  lastViewSize_ = visibleArea.Size();
  const Area content = OwnScrollView().Content().BoundsIn(visibleArea);
  const bool isVertical = OwnScrollView().isVertical;
  const float scrollDistance =
      isVertical ? content.max.y - visibleArea.max.y : visibleArea.min.x - content.min.x;
  const float shownLength = isVertical ? lastViewSize_.y : lastViewSize_.x;
  const float step = isVertical ? grid_.cell.y + grid_.gap.y : grid_.cell.x + grid_.gap.x;
  const int count = adapter_.count();
  const int first =
      std::max(0, static_cast<int>((scrollDistance - grid_.margin) / step)) * grid_.cellsPerLine;
  const int end =
      std::min(count, (static_cast<int>((scrollDistance + shownLength) / step) + 1) * grid_.cellsPerLine);

  // Frees cells before the loop, so that TakeCell can reuse them instead of making new ones. As
  // `end` is at most the count, this also covers items that no longer exist.
  for (Cell& cell : cells_)
    if (cell.index < first || cell.index >= end) cell.index = -1;
  for (int index = first; index < end; ++index) {
    const bool hasCell = CellOf(index) != nullptr;
    if (hasCell && !bindAll) continue;
    Object& cell = hasCell ? *CellOf(index) : TakeCell(index);
    const glm::vec2 offset = OffsetOf(index);
    Widget::Of(cell).SetPlacement(place::Box(offset.x, offset.y, grid_.cell.x, grid_.cell.y));
    cell.SetActive(true);
    adapter_.bind(cell, index);
  }
  // Hidden only now, so that a cell that moves on to another item isn't switched off and on in
  // between.
  for (const Cell& cell : cells_)
    if (cell.index < 0) cell.object->SetActive(false);
}

Object& ListView::TakeCell(int index) {
  for (Cell& cell : cells_) {
    if (cell.index >= 0) continue;
    cell.index = index;
    return *cell.object;
  }
  Object& cell = OwnScrollView().Content().object->AddChild("Cell");
  cell.Add<Widget>(place::Box(0, 0, grid_.cell.x, grid_.cell.y));
  adapter_.make(cell);
  cells_.push_back({&cell, index});
  return cell;
}

void ListView::ShowItem(int index) {
  OwnScrollView().StopMoving();
  const glm::vec2 cellStart = OffsetOf(index), cellEnd = cellStart + grid_.cell;
  const Area visibleArea = OwnWidget().Bounds();
  const Area content = OwnScrollView().Content().BoundsIn(visibleArea);
  glm::vec2 position = OwnScrollView().Content().Position();
  const float scrollDistanceY = content.max.y - visibleArea.max.y,
              scrollDistanceX = visibleArea.min.x - content.min.x;
  // In a view of 300, a cell from 546 to 646 is wholly visible at distances from 346 to 546: a
  // distance of 0 becomes 346, while 400 stays. y points up, so position.y grows with the distance
  // and position.x shrinks.
  position.y += std::clamp(scrollDistanceY, cellEnd.y - visibleArea.Size().y, cellStart.y) - scrollDistanceY;
  position.x -= std::clamp(scrollDistanceX, cellEnd.x - visibleArea.Size().x, cellStart.x) - scrollDistanceX;
  OwnScrollView().SetContentPosition(position);
}

// The index must not be negative: -1 would find a free cell.
Object* ListView::CellOf(int index) const {
  for (const Cell& cell : cells_)
    if (cell.index == index) return cell.object;
  return nullptr;
}

}  // namespace engine
