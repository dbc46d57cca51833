// Everything that flies in a battle, by kind.
#pragma once

#include "engine/object/Template.h"

namespace content {

// The player's. They know the Drask alone, as the Drask's know only the player's own: no row of one side can
// take a shot of the other.
enum class ShotKind : uint8_t {
  None,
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
  Snow,       // slows those around its target
  DarkArrow,  // of the dead whom heroes call up
  DarkBolt,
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
  Count
};

enum class DraskShot : uint8_t {
  None,
  Acid,
  DarkArrow,
  DarkBolt,
  DragonFire,
  DragonAcid,
  DragonIce,
  DragonVoid,
  Boulder,
  Harpoon,  // in a high arc
  Knife,
  Spark,
  Bullet,
  TowerBolt,
  Thorn,  // rises under its victim
  Count
};

// None for None: who fires nothing strikes in melee.
const engine::Template* ShotTemplate(ShotKind shot);
const engine::Template* ShotTemplate(DraskShot shot);
// Six of them fly from a boss that raises its arms.
const engine::Template& VolleyBullet();

}  // namespace content
