#include "game/battle/blows/Projectiles.h"

namespace drask::flights {

using Kind = ProjectileKind;
using Base = ProjectileBase;
constexpr auto Fixed = Kind::Flight::Fixed, Homing = Kind::Flight::Homing, Curved = Kind::Flight::Curved,
               AtOnce = Kind::Flight::None;
constexpr auto Vanishes = Kind::TargetLoss::Vanishes, FliesOn = Kind::TargetLoss::FliesOn;

// In the order of ProjectileKind: flight, squared arrival distance, what happens without a target, effect on
// arrival, aimHeightFactor, hitsTargetOnTheWay.
const Kind Arrow{Curved, 8, FliesOn, &Base::HitTarget};
const Kind ArrowLinear{Fixed, 8, Vanishes, &Base::HitTarget};
const Kind FireBall{Homing, 10, FliesOn, &Base::HitAround};
const Kind BallistaArrow{Fixed, 10, FliesOn, &Base::HitTarget};
const Kind TrueAttack{Fixed, 10, Vanishes, &Base::HitTargetIgnoringArmor};
const Kind HealBall{Homing, 10, FliesOn, &Base::HealAround, 0.2f};
const Kind HealAndAttackBall{Homing, 12, FliesOn, &Base::HealAndHitAround, 0.2f};
const Kind ThunderSplashBall{Homing, 10, FliesOn, &Base::ThunderAround};
const Kind ThunderSplashParticleBall{
    .flight = Fixed, .arrive = &Base::HitAndWeakenAgainstSkills, .lingerSeconds = 0.1f};
const Kind SplashArrowBase{Homing, 10, FliesOn, &Base::HitAround};
const Kind SlowBall{Homing, 8, FliesOn, &Base::SlowAround};
const Kind SlowArrow{Fixed, 8, FliesOn, &Base::HitSlowing, 1, true};
const Kind PheonixArrowBase{Fixed, 8, Vanishes, &Base::HitTarget};
const Kind RemoveBall{Homing, 2.25f, FliesOn, &Base::HitOrRemoveWithoutReward, 0.5f};

const Kind ArrowTowerLinear{Fixed, 8, Vanishes, &Base::HitTarget};
const Kind MagicBall{Fixed, 8, Vanishes, &Base::HitFreezing};
const Kind TeleportBall{Fixed, 8, Vanishes, &Base::HitOrKillEnemy};

const Kind EnemyArrow{Fixed, 8, FliesOn, &Base::HitDefender};
const Kind EnemyArrowPara{.flight = Curved,
                          .onTargetLoss = FliesOn,
                          .arrive = &Base::HitCastle,
                          .arcHeightFactor = 0.4f,
                          .arcTopDistanceFactor = 1,
                          .flightSecondsPerUnit = 0.025f};
const Kind EnemyArrowTowerLinear{Fixed, 8, Vanishes, &Base::HitDefender};
const Kind SunkenThornBase{.flight = AtOnce, .arrive = &Base::HitDefender, .lingerSeconds = 1};

}  // namespace drask::flights
