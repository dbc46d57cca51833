// A wall unit that heals the first wounded hero on the field, else the first wounded soldier.
#pragma once

#include "game/battle/defenders/HeroBase.h"

namespace drask {

class HealerBase : public HeroBase {
 protected:
  void FindTarget() override;
  void AttackTarget() override;
};

}  // namespace drask
