// A long list or grid that has only as many cells as are visible, and reuses them while it scrolls.
#pragma once

#include "engine/ui/ScrollView.h"

namespace engine {

class ListView : public WidgetPart {
 public:
  // What the list shows. A cell is made once, and then bound to one item after another.
  struct Adapter {
    std::function<int()> count;
    std::function<void(Object& cell)> make;
    std::function<void(Object& cell, int index)> bind;
  };
  struct Grid {
    glm::vec2 cell{100, 100};
    glm::vec2 gap{8, 8};
    int cellsPerLine = 1;  // in a row, or in a column if the list scrolls sideways
    float margin = 6;
  };

  // Belongs on the object of its ScrollView.
  explicit ListView(const Grid& grid) : grid_(grid) {}

  void SetAdapter(Adapter adapter);
  void DataChanged();               // binds the visible cells anew; the scroll position stays
  void ShowItem(int index);         // scrolls only as far as needed
  Object* CellOf(int index) const;  // null while the item isn't visible

  void OnCreate() override;
  void OnEnable() override;
  void OnFrame() override;

 private:
  ScrollView& OwnScrollView();
  void FitContent();
  void Refresh(bool bindAll);
  Object& TakeCell(int index);
  glm::vec2 OffsetOf(int index);  // of the cell's upper left corner, y down

  Grid grid_;
  Adapter adapter_;
  ScrollView* scroll_ = nullptr;
  struct Cell {
    Object* object;
    int index;
  };
  std::vector<Cell> cells_;
  glm::vec2 lastViewSize_{0};
};

}  // namespace engine
