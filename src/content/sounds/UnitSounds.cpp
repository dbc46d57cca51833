#include "content/sounds/UnitSounds.h"

namespace content {

engine::AudioClip ShotSound(ShotKind shot) {
  switch (shot) {
    case ShotKind::Bolt:
    case ShotKind::Harpoon: return "ShotBolt";
    case ShotKind::Bullet: return "ShotBullet";
    case ShotKind::Shell: return "ShotShell";
    case ShotKind::Rail: return "ShotRail";
    case ShotKind::Flame:
    case ShotKind::Phoenix:
    case ShotKind::DragonFire: return "ShotFlame";
    case ShotKind::Frost:
    case ShotKind::IceBall:
    case ShotKind::DragonIce: return "ShotFrost";
    case ShotKind::Thunder:
    case ShotKind::Spark: return "ShotSpark";
    case ShotKind::Shadow:
    case ShotKind::Banish:
    case ShotKind::DarkBolt:
    case ShotKind::DragonVoid: return "ShotShadow";
    case ShotKind::Light:
    case ShotKind::TeleportBall: return "ShotLight";
    case ShotKind::Leaf:
    case ShotKind::Acid:
    case ShotKind::DragonAcid: return "ShotLeaf";
    case ShotKind::Holy:
    case ShotKind::Heal: return "ShotHeal";
    case ShotKind::Boulder: return "BlowHeavy";
    default: return {};
  }
}

// By what the hands hold.
engine::AudioClip BlowSound(const FigureLook& fighter) {
  switch (fighter.weapon) {
    case Weapon::None:
    case Weapon::Fists: return "BlowFist";
    case Weapon::Hammer:
    case Weapon::Mace:
    case Weapon::GreatAxe:
    case Weapon::GreatSword: return "BlowHeavy";
    case Weapon::Katana:
    case Weapon::Dagger:
    case Weapon::Claws:
    case Weapon::Scythe: return "BlowQuick";
    case Weapon::Spear:
    case Weapon::Lance:
    case Weapon::Halberd:
    case Weapon::Trident: return "BlowLance";
    default: return fighter.offhand == Offhand::None ? engine::AudioClip() : "BlowShield";
  }
}

engine::AudioClip FallSound(const EnemyRow& enemy) {
  constexpr float kGiant = 8;  // times a plain Drask's hit points
  constexpr int kEngine = 1, kGreatEngine = 2, kStone = 3;
  if (enemy.family == kEngine || enemy.family == kGreatEngine) return "FallEngine";
  if (enemy.family == kStone) return "FallStone";
  if (enemy.shot >= ShotKind::DragonFire && enemy.shot <= ShotKind::DragonVoid) return "FallDragon";
  if (enemy.way == EnemyWay::Hunter) return "FallRider";
  if (enemy.way == EnemyWay::Bomber || enemy.poison > 0) return "FallChitin";
  if (enemy.share.hp >= kGiant) return "FallGiant";
  return {};
}

}  // namespace content
