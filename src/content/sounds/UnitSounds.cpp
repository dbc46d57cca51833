#include "content/sounds/UnitSounds.h"

namespace content {

engine::AudioClip ShotSound(ShotKind shot) {
  switch (shot) {
    case ShotKind::Bolt:
    case ShotKind::Harpoon: return "ShotBolt";
    case ShotKind::Bullet: return "ShotBullet";
    case ShotKind::Flame:
    case ShotKind::DragonFire: return "ShotFlame";
    case ShotKind::Frost:
    case ShotKind::IceBall:
    case ShotKind::DragonIce: return "ShotFrost";
    case ShotKind::Spark: return "ShotSpark";
    case ShotKind::Shadow:
    case ShotKind::DarkBolt:
    case ShotKind::DragonVoid: return "ShotShadow";
    case ShotKind::Light:
    case ShotKind::TeleportBall: return "ShotLight";
    case ShotKind::Leaf:
    case ShotKind::Acid:
    case ShotKind::DragonAcid: return "ShotLeaf";
    case ShotKind::Heal: return "ShotHeal";
    case ShotKind::Boulder: return "BlowHeavy";
    default: return {};
  }
}

engine::AudioClip BlowSound(Role role) {
  switch (role) {
    case Role::Guard: return "BlowShield";
    case Role::Bruiser: return "BlowHeavy";
    case Role::Duelist: return "BlowQuick";
    case Role::Rider: return "BlowLance";
    default: return {};
  }
}

DraskVoice VoiceOf(const FigureLook& look) {
  if (look.mount != Mount::None) return {"BlowLance", "FallRider"};
  switch (look.body) {
    case Body::Imp: return {"BlowImp", "FallImp"};
    case Body::Brute: return {"BlowHeavy", "FallGiant"};
    case Body::Bones: return {"BlowScythe", "FallBones"};
    case Body::Beetle:
    case Body::Spider:
    case Body::Ant: return {"BlowJaws", "FallChitin"};
    case Body::Armored: return {"BlowShield", "FallArmor"};
    case Body::Robed:
    case Body::Spirit: return {"BlowScythe", "FallGhost"};
    case Body::Stone: return {"BlowStone", "FallStone"};
    case Body::Dragon: return {"BlowJaws", "FallDragon"};
    case Body::Catapult:
    case Body::Ballista: return {"BlowHeavy", "FallEngine"};
    default: return {"BlowQuick", "FallBandit"};
  }
}

engine::AudioClip KingsFall(const FigureLook& look) {
  const bool isAlive = look.body != Body::Stone && look.body != Body::Catapult && look.body != Body::Ballista;
  return isAlive ? "FallKing" : "FallColossus";
}

}  // namespace content
