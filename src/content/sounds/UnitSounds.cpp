#include "content/sounds/UnitSounds.h"

namespace content {

engine::AudioClip ShotSound(ShotKind shot) {
  switch (shot) {
    case ShotKind::Bolt:
    case ShotKind::Blast:
      return "ShotBolt";
    case ShotKind::Bullet:
      return "ShotBullet";
    case ShotKind::Shell:
      return "ShotShell";
    case ShotKind::Rail:
      return "ShotRail";
    case ShotKind::Flame:
    case ShotKind::Phoenix:
    case ShotKind::GreatPhoenix:
      return "ShotFlame";
    case ShotKind::Frost:
    case ShotKind::Snow:
    case ShotKind::IceBall:
      return "ShotFrost";
    case ShotKind::Thunder:
    case ShotKind::Spark:
      return "ShotSpark";
    case ShotKind::Shadow:
    case ShotKind::Banish:
    case ShotKind::DarkBolt:
      return "ShotShadow";
    case ShotKind::Light:
    case ShotKind::TeleportBall:
      return "ShotLight";
    case ShotKind::Leaf:
      return "ShotLeaf";
    case ShotKind::Holy:
    case ShotKind::Heal:
      return "ShotHeal";
    default:
      return {};
  }
}

engine::AudioClip ShotSound(DraskShot shot) {
  switch (shot) {
    case DraskShot::Harpoon:
      return "ShotBolt";
    case DraskShot::Bullet:
      return "ShotBullet";
    case DraskShot::DragonFire:
      return "ShotFlame";
    case DraskShot::DragonIce:
      return "ShotFrost";
    case DraskShot::Spark:
      return "ShotSpark";
    case DraskShot::DarkBolt:
    case DraskShot::DragonVoid:
      return "ShotShadow";
    case DraskShot::Acid:
    case DraskShot::DragonAcid:
      return "ShotLeaf";
    case DraskShot::Boulder:
      return "BlowHeavy";
    default:
      return {};
  }
}

// By the weapon or shield. Stone bodies, and animals and machines (Body::Beetle and all after it), have their
// own sounds.
engine::AudioClip BlowSound(const FigureLook& fighter) {
  if (fighter.body == Body::Stone) return "BlowStone";
  if (fighter.body >= Body::Beetle) return "BlowJaws";
  switch (fighter.weapon) {
    case Weapon::None:
    case Weapon::Fists:
      return "BlowFist";
    case Weapon::Hammer:
    case Weapon::Mace:
    case Weapon::GreatAxe:
    case Weapon::GreatSword:
      return "BlowHeavy";
    case Weapon::Katana:
    case Weapon::Dagger:
    case Weapon::Claws:
      return "BlowQuick";
    case Weapon::Scythe:
      return "BlowScythe";
    case Weapon::Spear:
    case Weapon::Lance:
    case Weapon::Halberd:
    case Weapon::Trident:
      return "BlowLance";
    default:
      return fighter.offhand == Offhand::None ? engine::AudioClip() : "BlowShield";
  }
}

engine::AudioClip DeathSound(const FigureLook& enemy) {
  if (enemy.mount != Mount::None) return "FallRider";
  switch (enemy.body) {
    case Body::Imp:
      return "FallImp";
    case Body::Brute:
      return "FallGiant";
    case Body::Bones:
      return "FallBones";
    case Body::Beetle:
    case Body::Spider:
    case Body::Ant:
    case Body::Scorpion:
      return "FallChitin";
    case Body::Armored:
      return "FallArmor";
    case Body::Robed:
    case Body::Mummy:
    case Body::Spirit:
      return "FallGhost";
    case Body::Stone:
      return "FallStone";
    case Body::Dragon:
      return "FallDragon";
    case Body::Catapult:
    case Body::Ballista:
      return "FallEngine";
    default:
      return "FallBandit";
  }
}

engine::AudioClip BossDeathSound(const FigureLook& boss) {
  const bool isCreature =
      boss.body != Body::Stone && boss.body != Body::Catapult && boss.body != Body::Ballista;
  return isCreature ? "FallKing" : "FallColossus";
}

}  // namespace content
