// All projectiles, by kind.
#pragma once

#include "engine/object/Template.h"

namespace content {

// The player's projectiles. Those of the Drask have a type of their own, so that no unit can get a projectile
// of the other side.
enum class PlayerShot : uint8_t {
  None,
  Arrow,
  SteelArrow,  // the first arrow upgrade of the archers on the wall
  GoldArrow,   // the second one
  CrossbowBolt,
  Bullet,
  Flame,
  Frost,
  Spark,
  Shadow,
  Leaf,
  Light,
  Railgun,  // of the hero Diriva, who also fires a beam after every few shots
  Heal,
  Holy,     // heals allies and hits enemies
  Shell,    // bursts at its target
  Blast,    // a bolt that bursts at its target
  Thunder,  // hits all enemies near its target; skills then do more damage to them
  Banish,   // sometimes kills its target at once
  Mystic,   // ignores armor
  Phoenix,
  Snow,       // slows the enemies near its target
  DarkArrow,  // of the summoned Death Archer
  DarkBolt,   // of the summoned Death Mage
  // Used only while a skill lasts.
  BurstingBolt,
  BurstingArrow,
  GreatPhoenix,
  PowerArrow,
  Demonic,
  // Shot by towers.
  TowerArrow,
  Ballista,
  IceBall,
  TeleportBall,
  Count
};

enum class EnemyShot : uint8_t {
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
  Thorn,  // rises beside its target
  Count
};

// nullptr for None: the unit fights in melee.
const engine::Template* ShotTemplate(PlayerShot shot);
const engine::Template* ShotTemplate(EnemyShot shot);
// The projectile of bosses with the skill Volley, who fire six at a time.
const engine::Template& BossVolleyBullet();

}  // namespace content
