// What a soldier wears: one model of each part of its gear, which grows finer with the troop's level.
#pragma once

#include "engine/object/Object.h"
#include "game/troops/GrowthSchedule.h"

namespace drask {

class ShapeData : public engine::Component {
 public:
  // Dresses the figure; set by the template.
  std::function<void(engine::Object& soldier, const TroopGear& gear)> dress;

  const TroopGear& Gear() const { return gear_; }
  void Wear(const TroopGear& gear);

  void OnReuse() override { Wear({}); }

 private:
  TroopGear gear_{};
};

// The next model of the part that this step changes, if it changes one and the soldier is there.
void Wear(const engine::Ref<engine::Object>& soldier, const Growth& change);

}  // namespace drask
