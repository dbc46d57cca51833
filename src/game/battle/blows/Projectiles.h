// The kinds of projectiles by name. The engine::Template of a projectile adds one of them:
// `o.Add<FireBall>()`.
#pragma once

#include "game/battle/blows/ProjectileBase.h"

namespace drask {

// How each of the projectiles below flies, and what it does on arrival.
namespace flights {
extern const ProjectileKind Arrow, ArrowLinear, FireBall, ArrowTowerLinear, BallistaArrow, TrueAttack,
    HealBall, HealAndAttackBall, ThunderSplashBall, ThunderSplashParticleBall, SplashArrowBase, SlowBall,
    SlowArrow, PheonixArrowBase, TeleportBall, RemoveBall, MagicBall, EnemyArrow, EnemyArrowPara,
    EnemyArrowTowerLinear, SunkenThornBase;
}

template <const ProjectileKind& kind>
class Projectile : public ProjectileBase {
 public:
  Projectile() : ProjectileBase(kind) {}
};

// Heroes, troops and healers. But a tower shoots BallistaArrow. Unused: SlowArrow, RemoveBall,
// ThunderSplashParticleBall.
using Arrow = Projectile<flights::Arrow>;  // in an arc; straight at near targets and flyers
using ArrowLinear = Projectile<flights::ArrowLinear>;
using FireBall = Projectile<flights::FireBall>;
using BallistaArrow = Projectile<flights::BallistaArrow>;
using TrueAttack = Projectile<flights::TrueAttack>;  // ignores armor
using HealBall = Projectile<flights::HealBall>;
using HealAndAttackBall = Projectile<flights::HealAndAttackBall>;
// Skills do more damage to enemies that one of the next two projectiles has hit.
using ThunderSplashBall = Projectile<flights::ThunderSplashBall>;                  // hits all enemies near it
using ThunderSplashParticleBall = Projectile<flights::ThunderSplashParticleBall>;  // hits only its target
using SplashArrowBase = Projectile<flights::SplashArrowBase>;
using SlowBall = Projectile<flights::SlowBall>;
using SlowArrow = Projectile<flights::SlowArrow>;
using PheonixArrowBase = Projectile<flights::PheonixArrowBase>;
using RemoveBall = Projectile<flights::RemoveBall>;
// Towers.
using ArrowTowerLinear = Projectile<flights::ArrowTowerLinear>;
using MagicBall = Projectile<flights::MagicBall>;
using TeleportBall = Projectile<flights::TeleportBall>;  // heroes shoot it, too
using TeleportBallHero = TeleportBall;
// Enemies and their towers.
using EnemyArrow = Projectile<flights::EnemyArrow>;
using EnemyArrowPara = Projectile<flights::EnemyArrowPara>;  // in an arc, at the castle
using EnemyArrowTowerLinear = Projectile<flights::EnemyArrowTowerLinear>;
using SunkenThornBase = Projectile<flights::SunkenThornBase>;

}  // namespace drask
