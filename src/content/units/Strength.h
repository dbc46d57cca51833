// The stats of all units except towers. They follow two curves over the level, one for the player's units and
// one for the Drask, with factors for each role or kind.
#pragma once

#include "game/stats/UnitStats.h"

namespace content {

// How one of the player's units fights.
enum class Role : uint8_t {
  // In front of the castle.
  Fighter,
  Guard,    // takes hits for the others
  Bruiser,  // slow and heavy
  Duelist,  // fast and light
  Rider,
  Shooter,
  // On the wall.
  Archer,
  Sniper,  // few and hard shots
  Volley,  // six arrows at once
  Mage,
  Healer,
};
constexpr bool StandsOnWall(Role role) { return role >= Role::Archer; }

// `power` is a factor on damage and hit points: 1 is a normal hero.
drask::UnitStats AllyStats(Role role, float power);

struct EnemyKindStats {
  float hpFactor = 1, damageFactor = 1;  // on the Drask's curve
  float armor = 0;                       // at level 1; it grows slowly
  int moveSpeed = 4;
  float range = 2.5f;  // of its strike or shot
  float attackSpeed = 0.7f;
  int exp = 1;  // the player's experience for its death, for each of its levels
};
drask::UnitStats EnemyStats(const EnemyKindStats& kind);

}  // namespace content
