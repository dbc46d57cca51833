// A wall unit that heals a wounded hero on the field, or a soldier if no hero is wounded.
#pragma once

#include "game/battle/defenders/HeroBase.h"

namespace drask {

class HealerBase : public HeroBase {
 protected:
  void FindTarget() override;
  void AttackTarget() override;
};

}  // namespace drask
