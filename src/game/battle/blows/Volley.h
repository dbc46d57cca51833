// Several shots at once, one at each target.
#pragma once

#include "game/battle/blows/Attack.h"
#include "game/battle/blows/TargetPicker.h"

namespace drask {

// `routineTag`: Attack::kFieldUnitAttackTag or Attack::kWallUnitAttackTag.
inline void FireVolley(Attack& attack, std::span<const EnemyRef> targets, const engine::Tag& routineTag) {
  int index = 0;
  for (const EnemyRef& enemy : targets)
    engine::Routines::Run(attack._Fire(enemy.object, enemy.hpController, index++),
                          {.tag = routineTag, .owner = attack.object});
}

}  // namespace drask
