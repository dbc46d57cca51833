// Skills begin and end with the battle: automatic casts, and every spell that still runs.
#pragma once

#include "engine/object/Component.h"

namespace drask {

class SkillsInBattle : public engine::Component {
 public:
  void OnCreate() override;
};

}  // namespace drask
