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
