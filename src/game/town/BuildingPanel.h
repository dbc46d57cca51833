// An owned building's own panel: its level and the next one's price, and what it sells.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

struct BuildingOption;

class BuildingPanel : public engine::Component {
 public:
  struct Row {
    const BuildingOption* option;
    engine::Label *description, *level;
    engine::Button* buy;
    engine::Label* state;  // in the button's place: the building's level that opens the option
  };

  int building = 0;
  engine::Label *title = nullptr, *level = nullptr;
  engine::Button *upgrade = nullptr, *close = nullptr;
  std::vector<Row> rows;

  void Open();
  void Render();
};

}  // namespace drask
