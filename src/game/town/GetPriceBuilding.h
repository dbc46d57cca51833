// The sign on a building's empty site: its name and what it costs.
#pragma once

#include "engine/object/Object.h"

namespace engine {
class WorldText;
}

namespace drask {

class GetPriceBuilding : public engine::Component {
 public:
  GetPriceBuilding(engine::WorldText* name, engine::WorldText* price) : name(name), price(price) {}
  void OnStart() override;
  void OnEnable() override { UpdateTexts(); }
  void UpdateTexts();

 private:
  engine::WorldText *name, *price;
};

}  // namespace drask
