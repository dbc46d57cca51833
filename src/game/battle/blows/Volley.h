// Several shots at once, one at each target.
#pragma once

#include "game/battle/blows/Attack.h"
#include "game/battle/blows/TargetPicker.h"

namespace drask {

// `tag`: the routine tag of the shots, Attack::kFieldUnitAttackTag or Attack::kWallUnitAttackTag.
inline void FireVolley(Attack& attack, std::span<const Enemy> targets, const engine::Tag& tag) {
  int index = 0;
  for (const Enemy& enemy : targets)
    engine::Routines::Run(attack._Fire(enemy.object, enemy.hp, index++),
                          {.tag = tag, .owner = attack.object});
}

}  // namespace drask
