// Which model of each part of its gear a soldier wears. The figure's own class puts it on.
#pragma once

#include "engine/object/Object.h"
#include "game/troops/GrowthSchedule.h"

namespace drask {

class ShapeData : public engine::Component {
 public:
  const TroopGear& Gear() const { return gear_; }
  void Wear(const TroopGear& gear) {
    gear_ = gear;
    Dress();
  }

  void OnReuse() override { Wear({}); }

 protected:
  virtual void Dress() {}

 private:
  TroopGear gear_{};
};

}  // namespace drask
