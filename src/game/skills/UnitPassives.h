// Passive skills that affect only their own hero: more damage, more armor, arrows that slow enemies.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class UnitPassives : public engine::Component {
 public:
  // Sets the values for the hero's number of stars. Repeated calls give the same result.
  void UpdateSkillValue();

  void OnEnable() override { UpdateSkillValue(); }
};

}  // namespace drask
