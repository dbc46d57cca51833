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

constexpr float kCastleFront = 2;   // a shot at the castle hits as soon as it is behind this line
constexpr float kArcDistance = 15;  // nearer targets are shot at straight
constexpr float kArcHeight = 5;     // … and those that fly higher

float Squared(const glm::vec3& way) { return glm::dot(way, way); }

glm::vec3 Direction(const glm::vec3& way) {
  const float length = glm::length(way);
  return length > 1e-4f ? way / length : glm::vec3(0);
}

bool IsBattleOver() {
  const auto state = Battles::Instance().state();
  return state == Battle::State::Clear || state == Battle::State::Die;
}

}  // namespace

ProjectileBase& ProjectileBase::Launch(const Template& bullet, const Shot& shot) {
  Object& made = World::Current().pool.Spawn(
      bullet, nullptr, [&](Object& o) { o.Get<ProjectileBase>()->InitProjectile(shot); });
  auto& projectile = *made.Get<ProjectileBase>();
  if (projectile.kind_.flight == Flight::None || projectile.startSpeed <= 0) projectile.Arrive();
  return projectile;
}

void ProjectileBase::DespawnProjectiles() {
  std::vector<ProjectileBase*> flying;
  World::Current().Root().CollectInChildren(flying);
  for (ProjectileBase* shot : flying) shot->Return();
}

void ProjectileBase::InitProjectile(const Shot& shot) {
  shot_ = shot;
  isDeactive_ = false;
  flightTime_ = flown_ = 0;
  rise_ = 0;
  if (!shot_.target) return;
  if (const auto* body = shot_.target->Get<StatController>()) rise_ = body->rise;
  const glm::vec3 there = shot_.target->Position(), way = there - shot.from;
  object->SetPosition(shot.from + Direction(way + glm::vec3(0, 0.03f * Squared(way), 0)));
  targetLastPos_ = TargetPoint(1);
  isAtCastle_ = shot_.target->tag == UnitNames::TAG_CASTLE && kind_.flight != Flight::Curved;
  if (isAtCastle_) targetLastPos_ = GameConstants::castleFakePosition;
  if (kind_.flight == Flight::Curved) BeginCurve();
  object->LookAt(targetLastPos_);
}

glm::vec3 ProjectileBase::TargetPoint(float share) const {
  return shot_.target->Position() + glm::vec3(0, shot_.hit.targetHeight * share, 0);
}

// A curved shot is aimed at where a walking target will be.
void ProjectileBase::LeadTarget() {
  const auto* mover = shot_.target->Get<EnemyMoveController>();
  if (mover && mover->heroState == MoveBase::HeroState::Moving)
    targetLastPos_.z -= 0.1f * mover->statController->finalMoveSpeed;
}

void ProjectileBase::BeginCurve() {
  const glm::vec3 from = object->Position();
  const float distance = glm::distance(targetLastPos_, shot_.from);
  flightTime_ = distance * kind_.arcSeconds;
  LeadTarget();
  if (shot_.hit.targetHeight > kArcHeight || distance < kArcDistance) {
    curve_ = Curve(from, std::array{targetLastPos_, from, targetLastPos_});
    return;
  }
  const glm::vec3 flat = Direction(glm::vec3(targetLastPos_.x - from.x, 0, targetLastPos_.z - from.z));
  const glm::vec3& to = targetLastPos_;
  const float arc = distance * kind_.arc;
  const auto over = [&](float up, float ahead) { return from + glm::vec3(0, up, 0) + flat * ahead; };
  const float top = kind_.arcAhead * arc;
  curve_ = Curve(from, std::array{over(arc, top), over(1, 1), over(arc, top - 2), to, over(arc, top + arc),
                                  to + glm::vec3(0, 1, 0) - flat});
}

void ProjectileBase::OnStep() {
  if (isDeactive_) return;
  if (kind_.flight == Flight::Curved) return StepCurve();
  if (IsBattleOver()) return Return();
  if (!shot_.target && kind_.lost == ProjectileKind::Lost::Vanishes) return Return();
  if (kind_.flight == Flight::Homing && shot_.target) targetLastPos_ = TargetPoint(kind_.aimShare);
  HasArrived() ? Arrive() : FlyOn();
}

void ProjectileBase::StepCurve() {
  flown_ += object->world.clock.delta;
  const glm::vec3 next = curve_.At(flightTime_ > 0 ? flown_ / flightTime_ : 1);
  object->LookAt(next);
  object->SetPosition(next);
  if (flown_ >= flightTime_) Arrive();
}

bool ProjectileBase::HasArrived() const {
  const glm::vec3 here = object->Position();
  if (isAtCastle_) return here.z < kCastleFront;
  if (kind_.meetsTarget && shot_.target && Squared(here - shot_.target->Position()) < kind_.arrival)
    return true;
  return Squared(here - targetLastPos_) < kind_.arrival;
}

void ProjectileBase::FlyOn() {
  const glm::vec3 here = object->Position(), way = targetLastPos_ - here;
  const float distance = glm::length(way), step = startSpeed * object->world.clock.delta;
  object->LookAt(targetLastPos_);
  object->SetPosition(distance > step ? here + way / distance * step : targetLastPos_);
}

void ProjectileBase::Arrive() {
  (this->*kind_.arrive)();
  // Shown at the target, since a shot counts as arrived a little before it.
  ShowEffect(HitEffect, isAtCastle_ || kind_.meetsTarget ? object->Position() : targetLastPos_);
  Return(kind_.lingers);
}

void ProjectileBase::Return(float delay) {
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

// The centre of an area hit, without the part of the target's height that doesn't count.
glm::vec3 ProjectileBase::AreaCentre(const glm::vec3& position) const {
  return position - glm::vec3(0, rise_, 0);
}

void ProjectileBase::HitTarget() {
  if (Object* enemy = LivingEnemy()) enemy->Get<EnemyHpController>()->GetDamage(shot_.hit);
}

void ProjectileBase::HitTargetPlainly() {
  shot_.hit.isCritical = false;
  HitTarget();
}

void ProjectileBase::HitTargetTrue() {
  if (Object* enemy = LivingEnemy())
    enemy->Get<EnemyHpController>()->GetTrueDamage(shot_.hit.damage, shot_.hit.heroIdx, showDmgDisplay,
                                                   shot_.hit.rdOffset);
}

void ProjectileBase::HitDefender() {
  if (!shot_.target) return;
  if (isAtCastle_) return HitCastle();
  auto* defender = shot_.target->IsActive() ? shot_.target->Get<HPController>() : nullptr;
  if (!defender) return;
  defender->GetDamage(shot_.hit.damage, shot_.hit.armorPenetration);
  if (shot_.attacker) StrikeBack(*defender, *shot_.attacker, shot_.hit.damage, shot_.hit.armorPenetration, 0);
}

void ProjectileBase::HitCastle() {
  if (shot_.target) CastleManager::Instance()->hmController->GetDamage(shot_.hit.damage);
}

void ProjectileBase::HitAround() {
  for (EnemyHpController* enemy :
       Nearby<EnemyHpController>(object->world, AreaCentre(targetLastPos_), range, kEnemyMask)) {
    const float squaredDistance = Squared(enemy->object->Position() - targetLastPos_);
    const float share = squaredDistance < 4 ? 1.2f : squaredDistance < 9 ? 1 : 0.8f;
    enemy->GetDamage(shot_.hit.damage * share, shot_.hit.armorPenetration, shot_.hit.isCritical ? 4 : 0,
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
  const ShotTraits& own = shot_.traits;
  if (auto* mover = enemy.Get<EnemyMoveController>())
    mover->Slow(own.slowPercent != 0 ? own.slowPercent : percent,
                own.slowDuration != 0 ? own.slowDuration : seconds);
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
  HitTargetPlainly();
}

void ProjectileBase::HitMarking() {
  Object* enemy = LivingEnemy();
  if (!enemy) return;
  auto* hp = enemy->Get<EnemyHpController>();
  hp->GetDamage(shot_.hit.damage, shot_.hit.armorPenetration, shot_.hit.isCritical ? 4 : 0, shot_.hit.heroIdx,
                shot_.hit.rdOffset);
  hp->bonusSkillDamage = TeamValues::Instance().BonusSkillDamage;
}

void ProjectileBase::ThunderAround() {
  const TeamValues& skills = TeamValues::Instance();
  const float reach = skills.SplashThunderRange > 0 ? skills.SplashThunderRange : range;
  for (EnemyHpController* enemy :
       Nearby<EnemyHpController>(object->world, AreaCentre(object->Position()), reach, kEnemyMask)) {
    ShowEffectOn(UnitEffect, *enemy->object);
    enemy->GetDamage(shot_.hit.damage, shot_.hit.armorPenetration, shot_.hit.isCritical ? 4 : 0,
                     shot_.hit.heroIdx, shot_.hit.rdOffset);
    enemy->bonusSkillDamage = skills.BonusSkillDamage;
  }
}

void ProjectileBase::HealWhere(bool (*isMeant)(const Tag& kind)) {
  for (HPController* friendly :
       Nearby<HPController>(object->world, AreaCentre(object->Position()), range, kAllyMask)) {
    if (!isMeant(friendly->object->tag)) continue;
    friendly->GetHeal(shot_.hit.damage);
    ShowEffectOn(EffectTemplates::HealEffect, *friendly->object);
  }
  SoundManager::Instance()->SplashSound2();
}

void ProjectileBase::HealAround() {
  HealWhere([](const Tag&) { return true; });
}

void ProjectileBase::HealAndHitAround() {
  HealWhere([](const Tag& kind) {  // the units in front of the gate
    return kind == UnitNames::TAG_TANKER_HERO || kind == UnitNames::TAG_CAVALRY ||
           kind == UnitNames::TAG_SPEARMAN || kind == UnitNames::TAG_SHIELDMAN;
  });
  for (EnemyHpController* enemy :
       Nearby<EnemyHpController>(object->world, AreaCentre(object->Position()), range, kEnemyMask))
    if (enemy->object->tag != UnitNames::TAG_BUILDING_ENEMY)
      enemy->GetDamage(shot_.hit.damage, shot_.hit.armorPenetration, 0, shot_.hit.heroIdx,
                       shot_.hit.rdOffset);
}

void ProjectileBase::Teleport() {
  Object* enemy = shot_.target;
  const bool canVanish =
      enemy && (enemy->tag == UnitNames::TAG_ENEMY || enemy->tag == UnitNames::TAG_FLY_ENEMY);
  if (!canVanish || shot_.traits.probability <= static_cast<float>(object->world.random.Int(100)))
    return HitTargetPlainly();
  auto* hp = enemy->Get<EnemyHpController>();
  StatisticsManager::Instance()->SumDmg[shot_.hit.heroIdx] += static_cast<float>(hp->currentHp);
  hp->ForceDeath();
  ShowEffect(UnitEffect, object->Position());
}

void ProjectileBase::Remove() {
  Object* enemy = LivingEnemy();
  if (enemy && shot_.traits.probability > object->world.random.Float(0, 100))
    enemy->Get<EnemyHpController>()->Suicide();
  else HitTargetPlainly();
}

}  // namespace drask
