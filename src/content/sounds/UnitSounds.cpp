#include "content/sounds/UnitSounds.h"

namespace content {

engine::AudioClip ShotSound(PlayerShot shot) {
  switch (shot) {
    case PlayerShot::CrossbowBolt:
    case PlayerShot::Blast:
      return "ShotBolt";
    case PlayerShot::Bullet:
      return "ShotBullet";
    case PlayerShot::Shell:
      return "ShotShell";
    case PlayerShot::Railgun:
      return "ShotRail";
    case PlayerShot::Flame:
    case PlayerShot::Phoenix:
    case PlayerShot::GreatPhoenix:
      return "ShotFlame";
    case PlayerShot::Frost:
    case PlayerShot::Snow:
    case PlayerShot::IceBall:
      return "ShotFrost";
    case PlayerShot::Thunder:
    case PlayerShot::Spark:
      return "ShotSpark";
    case PlayerShot::Shadow:
    case PlayerShot::Banish:
    case PlayerShot::DarkBolt:
      return "ShotShadow";
    case PlayerShot::Light:
    case PlayerShot::TeleportBall:
      return "ShotLight";
    case PlayerShot::Leaf:
      return "ShotLeaf";
    case PlayerShot::Holy:
    case PlayerShot::Heal:
      return "ShotHeal";
    default:
      return {};
  }
}

engine::AudioClip ShotSound(EnemyShot shot) {
  switch (shot) {
    case EnemyShot::Harpoon:
      return "ShotBolt";
    case EnemyShot::Bullet:
      return "ShotBullet";
    case EnemyShot::DragonFire:
      return "ShotFlame";
    case EnemyShot::DragonIce:
      return "ShotFrost";
    case EnemyShot::Spark:
      return "ShotSpark";
    case EnemyShot::DarkBolt:
    case EnemyShot::DragonVoid:
      return "ShotShadow";
    case EnemyShot::Acid:
    case EnemyShot::DragonAcid:
      return "ShotLeaf";
    case EnemyShot::Boulder:
      return "BlowHeavy";
    default:
      return {};
  }
}

// By the weapon; for plain weapons, by whether the other hand is empty. Stone bodies, and animals and
// machines (Body::Beetle and all after it), have their own sounds.
engine::AudioClip MeleeSound(const FigureLook& fighter) {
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
