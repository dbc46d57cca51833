// Places the active children of a widget in a row, a column, a grid or a ring; hidden ones leave no gap.
#pragma once

#include "engine/ui/Widget.h"

namespace engine {

class Layout : public WidgetPart {
 public:
  enum class Kind { Row, Column, Grid, Ring };
  struct Plan {
    Kind kind = Kind::Row;
    float gap = 8;
    glm::vec2 align = place::Middle;  // alignment of all children in the area
    int columns = 1;                  // of a grid
    float radius = 100;               // of a ring
    float from = 90, until = 450;     // degrees of a ring, counter-clockwise from the right
    bool growsWithItems = false;      // for the content of a scroll view
  };
  explicit Layout(const Plan& plan) : plan_(plan) {}
  void SetPlan(const Plan& plan);

  void Arrange(const Area& area) override;

 private:
  Plan plan_;
};

}  // namespace engine
