// A soldier's equipment: one model for each part. Higher troop levels show finer models.
#pragma once

#include "engine/object/Object.h"
#include "game/troops/GrowthSchedule.h"

namespace drask {

class ShapeData : public engine::Component {
 public:
  // Attaches the models of this gear to the soldier; set by the template.
  std::function<void(engine::Object& soldier, const TroopGear& gear)> attachModels;

  const TroopGear& Gear() const { return gear_; }
  void Wear(const TroopGear& gear);

  void OnReuse() override { Wear({}); }

 private:
  TroopGear gear_{};
};

// Gives the soldier the better gear that a level-up brings: the next model of one part. Does nothing unless
// the action's kind is LevelUpAction::Kind::Change.
void UpgradeGear(const engine::Ref<engine::Object>& soldier, const LevelUpAction& action);

}  // namespace drask
