// Everything that flies in a battle, by kind.
#pragma once

#include "engine/object/Template.h"

namespace content {

enum class Shot : uint8_t {
  None,
  // The player's.
  Arrow,
  SteelArrow,   // the wall's second and third tier of arrows
  GoldArrow,
  Bolt,
  Bullet,
  Cannonball,
  Flame,
  Frost,
  Spark,
  Shadow,
  Leaf,
  Light,
  Rail,
  Heal,
  // The Drask's.
  Acid,
  DarkArrow,
  DarkBolt,
  DragonFire,
  DragonAcid,
  DragonIce,
  DragonVoid,
  Boulder,      // thrown high
  Harpoon,
  Count
};

// None for Shot::None: who fires nothing strikes in melee.
const engine::Template* ShotTemplate(Shot shot);

}  // namespace content
