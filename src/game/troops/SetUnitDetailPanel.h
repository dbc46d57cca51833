// The soldiers' stats: a row for each kind that stands in front of the gate or on the walls.
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace drask {

class SetUnitDetailPanel : public engine::Component {
 public:
  struct Row {
    engine::Object* row = nullptr;
    engine::Image* picture = nullptr;
    engine::Label* kind = nullptr;
    std::array<engine::Label*, 4> values{};  // damage, attack speed, health, armor
  };
  // Set by the builder.
  std::vector<Row> rows;  // one for each kind of soldier
  float headerHeight = 0, rowHeight = 0;

  void SetUnitDetailItems();  // shows the present stats
  void OnEnable() override { SetUnitDetailItems(); }
};

}  // namespace drask
