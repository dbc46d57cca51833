// Starts automatic casts with the battle, if they are switched on, and ends them and all running skill
// effects after it.
#pragma once

#include "engine/object/Component.h"

namespace drask {

class SkillsInBattle : public engine::Component {
 public:
  void OnCreate() override;
};

}  // namespace drask
