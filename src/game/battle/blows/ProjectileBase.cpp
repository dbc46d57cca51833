#include "game/battle/blows/ProjectileBase.h"

#include "game/battle/Battles.h"
#include "game/battle/blows/NearbyUnits.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/enemies/EnemyMoveController.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/waves/StatisticsManager.h"
#include "game/castle/CastleManager.h"
#include "game/core/EffectTemplates.h"
#include "game/core/Effects.h"
#include "game/core/GameConstants.h"
#include "game/core/UnitNames.h"
#include "game/sound/SoundManager.h"
#include "game/stats/TeamValues.h"

namespace drask {

using namespace engine;

namespace {

using Flight = ProjectileKind::Flight;

constexpr float kCastleFrontZ = 2;        // a shot at the castle hits as soon as its z is below this
constexpr float kMinArcDistance = 15;     // a shot at a nearer target flies straight
constexpr float kMaxArcTargetHeight = 5;  // so does a shot at a target that flies higher

float SquaredLength(const glm::vec3& vector) { return glm::dot(vector, vector); }

glm::vec3 Direction(const glm::vec3& vector) {
  const float length = glm::length(vector);
  return length > 1e-4f ? vector / length : glm::vec3(0);
}

NumberStyle StyleOf(const Hit& hit) { return hit.isCritical ? NumberStyle::Critical : NumberStyle::OnEnemy; }

bool IsBattleOver() {
  const auto state = Battles::Instance().state();
  return state == Battle::State::Clear || state == Battle::State::Die;
}

}  // namespace

ProjectileBase& ProjectileBase::Launch(const Template& bullet, const Shot& shot) {
  Object& newObject = World::Current().pool.Spawn(
      bullet, nullptr, [&](Object& o) { o.Get<ProjectileBase>()->InitProjectile(shot); });
  auto& projectile = *newObject.Get<ProjectileBase>();
  if (projectile.kind_.flight == Flight::None || projectile.startSpeed <= 0) projectile.Arrive();
  return projectile;
}

void ProjectileBase::DespawnProjectiles() {
  std::vector<ProjectileBase*> projectiles;
  World::Current().Root().CollectInChildren(projectiles);
  for (ProjectileBase* projectile : projectiles) projectile->ReturnToPool();
}

void ProjectileBase::InitProjectile(const Shot& shot) {
  shot_ = shot;
  isDeactive_ = false;
  flightTime_ = elapsed_ = 0;
  areaHitDownwardOffset_ = 0;  // stays 0 unless the target is a flyer
  if (!shot_.target) return;
  if (const auto* stats = shot_.target->Get<StatController>())
    areaHitDownwardOffset_ = stats->areaHitDownwardOffset;
  const glm::vec3 targetPosition = shot_.target->Position(), toTarget = targetPosition - shot.from;
  // Starts at a distance of 1 from the shooter, higher for a target that is farther away.
  object->SetPosition(shot.from + Direction(toTarget + glm::vec3(0, 0.03f * SquaredLength(toTarget), 0)));
  targetLastPos_ = TargetPoint(1);
  isAimedAtCastle_ = shot_.target->tag == UnitNames::TAG_CASTLE && kind_.flight != Flight::Curved;
  if (isAimedAtCastle_) targetLastPos_ = GameConstants::castleFakePosition;
  if (kind_.flight == Flight::Curved) BeginCurve();
  object->LookAt(targetLastPos_);
}

glm::vec3 ProjectileBase::TargetPoint(float heightFactor) const {
  return shot_.target->Position() + glm::vec3(0, shot_.hit.targetHeight * heightFactor, 0);
}

// A curved shot is aimed at where a walking target will be.
void ProjectileBase::AimAheadOfTarget() {
  const auto* mover = shot_.target->Get<EnemyMoveController>();
  if (mover && mover->heroState == MoveBase::HeroState::Moving)
    targetLastPos_.z -= 0.1f * mover->statController->finalMoveSpeed;
}

void ProjectileBase::BeginCurve() {
  const glm::vec3 from = object->Position();
  const float distance = glm::distance(targetLastPos_, shot_.from);
  flightTime_ = distance * kind_.flightSecondsPerUnit;
  AimAheadOfTarget();
  if (shot_.hit.targetHeight > kMaxArcTargetHeight || distance < kMinArcDistance) {
    curve_ = Curve(from, std::array{targetLastPos_, from, targetLastPos_});  // a straight line
    return;
  }
  const glm::vec3 flatDirection =
      Direction(glm::vec3(targetLastPos_.x - from.x, 0, targetLastPos_.z - from.z));
  const glm::vec3& to = targetLastPos_;
  const float arcHeight = distance * kind_.arcHeightFactor;
  const auto pointAhead = [&](float up, float ahead) {
    return from + glm::vec3(0, up, 0) + flatDirection * ahead;
  };
  const float topDistance = kind_.arcTopDistanceFactor * arcHeight;
  // Two curves: to the highest point, then down to the target. Each is its end and two control points.
  curve_ = Curve(from, std::array{pointAhead(arcHeight, topDistance), pointAhead(1, 1),
                                  pointAhead(arcHeight, topDistance - 2), to,
                                  pointAhead(arcHeight, topDistance + arcHeight),
                                  to + glm::vec3(0, 1, 0) - flatDirection});
}

void ProjectileBase::OnStep() {
  if (isDeactive_) return;
  if (kind_.flight == Flight::Curved) return StepCurve();
  if (IsBattleOver()) return ReturnToPool();
  if (!shot_.target && kind_.onTargetLoss == ProjectileKind::TargetLoss::Vanishes) return ReturnToPool();
  if (kind_.flight == Flight::Homing && shot_.target) targetLastPos_ = TargetPoint(kind_.aimHeightFactor);
  HasArrived() ? Arrive() : FlyOn();
}

void ProjectileBase::StepCurve() {
  elapsed_ += object->world.clock.delta;
  const glm::vec3 nextPosition = curve_.At(flightTime_ > 0 ? elapsed_ / flightTime_ : 1);
  object->LookAt(nextPosition);
  object->SetPosition(nextPosition);
  if (elapsed_ >= flightTime_) Arrive();
}

bool ProjectileBase::HasArrived() const {
  const glm::vec3 position = object->Position();
  if (isAimedAtCastle_) return position.z < kCastleFrontZ;
  if (kind_.hitsTargetOnTheWay && shot_.target &&
      SquaredLength(position - shot_.target->Position()) < kind_.squaredArrivalDistance)
    return true;
  return SquaredLength(position - targetLastPos_) < kind_.squaredArrivalDistance;
}

void ProjectileBase::FlyOn() {
  const glm::vec3 position = object->Position(), toTarget = targetLastPos_ - position;
  const float distance = glm::length(toTarget), step = startSpeed * object->world.clock.delta;
  object->LookAt(targetLastPos_);
  object->SetPosition(distance > step ? position + toTarget / distance * step : targetLastPos_);
}

void ProjectileBase::Arrive() {
  (this->*kind_.arrive)();
  // Most shots count as arrived a little before their destination: the effect is shown at the destination.
  // Shots that may hit earlier on their way show it where they are.
  ShowEffect(HitEffect, isAimedAtCastle_ || kind_.hitsTargetOnTheWay ? object->Position() : targetLastPos_);
  ReturnToPool(kind_.lingerSeconds);
}

void ProjectileBase::ReturnToPool(float delay) {
  isDeactive_ = true;
  if (delay > 0) object->world.pool.Despawn(object, delay);
  else object->world.pool.Despawn(object);
}

Object* ProjectileBase::LivingEnemy() const {
  const auto* hp =
      shot_.target && shot_.target->IsActive() ? shot_.target->Get<EnemyHpController>() : nullptr;
  return hp && hp->currentHp > 0 ? shot_.target.Get() : nullptr;
}

// ---- On arrival

glm::vec3 ProjectileBase::AreaCentre(const glm::vec3& position) const {
  return position - glm::vec3(0, areaHitDownwardOffset_, 0);
}

void ProjectileBase::HitTarget() {
  if (Object* enemy = LivingEnemy()) enemy->Get<EnemyHpController>()->GetDamage(shot_.hit);
}

void ProjectileBase::HitTargetWithoutCriticalText() {
  shot_.hit.isCritical = false;
  HitTarget();
}

void ProjectileBase::HitTargetIgnoringArmor() {
  if (Object* enemy = LivingEnemy())
    enemy->Get<EnemyHpController>()->GetTrueDamage(shot_.hit.damage, shot_.hit.heroIdx, showDmgDisplay,
                                                   shot_.hit.rdOffset);
}

void ProjectileBase::HitDefender() {
  if (!shot_.target) return;
  if (isAimedAtCastle_) return HitCastle();
  auto* defender = shot_.target->IsActive() ? shot_.target->Get<HPController>() : nullptr;
  if (!defender) return;
  defender->GetDamage(shot_.hit.damage, shot_.hit.armorPenetration);
  if (shot_.attacker)
    StrikeBack(*defender, *shot_.attacker, shot_.hit.damage, shot_.hit.armorPenetration, /*rdOffset=*/0);
}

void ProjectileBase::HitCastle() {
  if (shot_.target) CastleManager::Instance()->hmController->GetDamage(shot_.hit.damage);
}

void ProjectileBase::HitAround() {
  for (EnemyHpController* enemy :
       Nearby<EnemyHpController>(object->world, AreaCentre(targetLastPos_), range, kEnemyMask)) {
    const float squaredDistance = SquaredLength(enemy->object->Position() - targetLastPos_);
    const float damageFactor = squaredDistance < 4 ? 1.2f : squaredDistance < 9 ? 1 : 0.8f;
    enemy->GetDamage(shot_.hit.damage * damageFactor, shot_.hit.armorPenetration, StyleOf(shot_.hit),
                     shot_.hit.heroIdx, shot_.hit.rdOffset);
  }
  SoundManager::Instance()->SplashSound();
}

void ProjectileBase::HitFreezing() {
  constexpr float kFrozenSeconds = 2;
  Object* enemy = LivingEnemy();
  if (!enemy) return;
  HitTarget();
  if (auto* mover = enemy->Get<EnemyMoveController>()) mover->Freeze(kFrozenSeconds);
}

void ProjectileBase::Slow(Object& enemy, float percent, float seconds) const {
  const ShotTraits& traits = shot_.traits;
  if (auto* mover = enemy.Get<EnemyMoveController>())
    mover->Slow(traits.slowPercent != 0 ? traits.slowPercent : percent,
                traits.slowDuration != 0 ? traits.slowDuration : seconds);
}

void ProjectileBase::HitSlowing() {
  Object* enemy = LivingEnemy();
  if (!enemy) return;
  Slow(*enemy, 50, 2);
  HitTarget();
}

void ProjectileBase::SlowAround() {
  const float reach = shot_.traits.range > 0 ? shot_.traits.range : range;
  for (EnemyMoveController* enemy :
       Nearby<EnemyMoveController>(object->world, AreaCentre(targetLastPos_), reach, kEnemyMask))
    Slow(*enemy->object, 80, 2);
  HitTargetWithoutCriticalText();
}

void ProjectileBase::HitAndWeakenAgainstSkills() {
  Object* enemy = LivingEnemy();
  if (!enemy) return;
  auto* hp = enemy->Get<EnemyHpController>();
  hp->GetDamage(shot_.hit.damage, shot_.hit.armorPenetration, StyleOf(shot_.hit), shot_.hit.heroIdx,
                shot_.hit.rdOffset);
  hp->bonusSkillDamage = TeamValues::Instance().BonusSkillDamage;
}

void ProjectileBase::ThunderAround() {
  const TeamValues& team = TeamValues::Instance();
  const float reach = team.SplashThunderRange > 0 ? team.SplashThunderRange : range;
  for (EnemyHpController* enemy :
       Nearby<EnemyHpController>(object->world, AreaCentre(object->Position()), reach, kEnemyMask)) {
    ShowEffectOn(UnitEffect, *enemy->object);
    enemy->GetDamage(shot_.hit.damage, shot_.hit.armorPenetration, StyleOf(shot_.hit), shot_.hit.heroIdx,
                     shot_.hit.rdOffset);
    enemy->bonusSkillDamage = team.BonusSkillDamage;
  }
}

void ProjectileBase::HealWhere(bool (*shallHeal)(const Tag& tag)) {
  for (HPController* ally :
       Nearby<HPController>(object->world, AreaCentre(object->Position()), range, kPlayerUnitMask)) {
    if (!shallHeal(ally->object->tag)) continue;
    ally->GetHeal(shot_.hit.damage);
    ShowEffectOn(EffectTemplates::HealEffect, *ally->object);
  }
  SoundManager::Instance()->SplashSound2();
}

void ProjectileBase::HealAround() {
  HealWhere([](const Tag&) { return true; });
}

void ProjectileBase::HealAndHitAround() {
  HealWhere([](const Tag& tag) {  // only the kinds that fight in front of the gate
    return tag == UnitNames::TAG_TANKER_HERO || tag == UnitNames::TAG_CAVALRY ||
           tag == UnitNames::TAG_SPEARMAN || tag == UnitNames::TAG_SHIELDMAN;
  });
  for (EnemyHpController* enemy :
       Nearby<EnemyHpController>(object->world, AreaCentre(object->Position()), range, kEnemyMask))
    if (enemy->object->tag != UnitNames::TAG_BUILDING_ENEMY)
      enemy->GetDamage(shot_.hit.damage, shot_.hit.armorPenetration, NumberStyle::OnEnemy, shot_.hit.heroIdx,
                       shot_.hit.rdOffset);
}

void ProjectileBase::HitOrKillEnemy() {
  Object* enemy = shot_.target;
  const bool canBeKilledAtOnce =
      enemy && (enemy->tag == UnitNames::TAG_ENEMY || enemy->tag == UnitNames::TAG_FLY_ENEMY);
  if (!canBeKilledAtOnce || shot_.traits.probability <= static_cast<float>(object->world.random.Int(100)))
    return HitTargetWithoutCriticalText();
  auto* hp = enemy->Get<EnemyHpController>();
  StatisticsManager::Instance()->SumDmg[shot_.hit.heroIdx] += static_cast<float>(hp->currentHp);
  hp->ForceDeath();
  ShowEffect(UnitEffect, object->Position());
}

// Unlike a killed enemy, a removed one gives no experience and no mana.
void ProjectileBase::HitOrRemoveWithoutReward() {
  Object* enemy = LivingEnemy();
  if (enemy && shot_.traits.probability > object->world.random.Float(0, 100))
    enemy->Get<EnemyHpController>()->Suicide();
  else HitTargetWithoutCriticalText();
}

}  // namespace drask
