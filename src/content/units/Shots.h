// Everything that flies in a battle, by kind.
#pragma once

#include "engine/object/Template.h"

namespace content {

enum class ShotKind : uint8_t {
  None,
  // The player's.
  Arrow,
  SteelArrow,  // the wall's second and third tier of arrows
  GoldArrow,
  Bolt,
  Bullet,
  Flame,
  Frost,
  Spark,
  Shadow,
  Leaf,
  Light,
  Rail,
  Heal,
  Holy,     // heals friends and burns foes
  Shell,    // bursts among them
  Blast,    // … as a bolt
  Thunder,  // strikes all around its target, and marks them for skills
  Banish,   // now and then its target is simply gone
  Mystic,   // knows no armor
  Phoenix,
  Snow,  // slows those around its target
  // For the time of a spell.
  BurstingBolt,
  BurstingArrow,
  GreatPhoenix,
  PowerArrow,
  Demonic,
  TowerArrow,
  Ballista,
  IceBall,
  TeleportBall,
  // The Drask's.
  Acid,
  DarkArrow,
  DarkBolt,
  DragonFire,
  DragonAcid,
  DragonIce,
  DragonVoid,
  Boulder,  // thrown high
  Harpoon,
  Knife,
  TowerBolt,
  Thorn,  // rises under its victim
  Count
};

// None for ShotKind::None: who fires nothing strikes in melee.
const engine::Template* ShotTemplate(ShotKind shot);
// Six of them fly from a boss that raises its arms.
const engine::Template& VolleyBullet();

}  // namespace content
