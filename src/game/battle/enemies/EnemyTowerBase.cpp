#include "game/battle/enemies/EnemyTowerBase.h"

#include "game/battle/Battles.h"
#include "game/battle/defenders/AttackTower.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/core/UnitNames.h"

namespace drask {

using namespace engine;

namespace {

// Seconds. Each shot waits for a random time up to this one, so that towers don't fire all at once.
constexpr float kMaxFireDelay = 0.5f;

}  // namespace

void EnemyTowerBase::OnCreate() {
  animator_ = object->Get<Animator>();
  hPController_ = object->Get<EnemyHpController>();
  attackTower_ = object->Get<AttackTower>();
  statController_ = object->Get<StatController>();
  battles_ = &Battles::Instance();
}

void EnemyTowerBase::OnEnable() {
  isReadyAttack = true;
  enemyTowerState = EnemyTowerState::idle;
  target = nullptr;
}

void EnemyTowerBase::OnDisable() { StopAll(); }

void EnemyTowerBase::OnStep() {
  if (!battles_->isBattleActive()) {
    isReadyAttack = true;
    return;
  }
  if (hPController_->currentHp == 0) {
    enemyTowerState = EnemyTowerState::dead;
    if (animator_) animator_->SetBool(UnitNames::ANIM_DIE, true);
    return;
  }
  enemyTowerState == EnemyTowerState::attacking ? AttackTarget() : FindTarget();
}

bool EnemyTowerBase::IsInRange(const Object& defender) const {
  return glm::distance(defender.Position(), object->Position()) <= statController_->finalAttackRange;
}

void EnemyTowerBase::FindTarget() {
  if (battles_->isWaiting()) return;
  FieldUnits& fieldUnits = FieldUnits::Instance();
  std::vector<Object*> defendersInRange;
  for (const Object* container : {fieldUnits.TroopContainer.Get(), fieldUnits.HeroContainer.Get()})
    if (container)
      for (Object* defender : container->Children())
        if (defender->IsActive() && IsInRange(*defender)) defendersInRange.push_back(defender);
  if (defendersInRange.empty()) return;
  target = defendersInRange[static_cast<size_t>(
      object->world.random.Int(static_cast<int>(defendersInRange.size())))];
  enemyTowerState = EnemyTowerState::attacking;
}

// A target out of range is kept: the tower waits for it.
void EnemyTowerBase::AttackTarget() {
  if (!isReadyAttack) return;
  const auto* hp = target && target->IsActive() ? target->Get<HPController>() : nullptr;
  if (!hp || hp->currentHp == 0) {
    target = nullptr;
    enemyTowerState = EnemyTowerState::idle;
    return;
  }
  if (!IsInRange(*target)) return;
  isReadyAttack = false;
  Start(FireDelay(object->world.random.Float(0, kMaxFireDelay), target));
  Start(AttackCooldown());
}

Routine EnemyTowerBase::FireDelay(float seconds, Ref<Object> victim) {
  co_await Seconds(seconds);
  attackTower_->Fire(victim);
}

Routine EnemyTowerBase::AttackCooldown() {
  const float speed = statController_->finalAttackSpeed;
  co_await Seconds(speed > 0 ? 1 / speed : 1);
  isReadyAttack = true;
}

DraskBuildingManager* DraskBuildingManager::Instance() {
  return World::Single<DraskBuildingManager>("Hatchery");
}

void DraskBuildingManager::OnCreate() {
  animator_ = object->Get<Animator>();
  hPController_ = object->Get<EnemyHpController>();
}

void DraskBuildingManager::OnStep() {
  if (isDead || !hPController_ || hPController_->currentHp > 0 || !Battles::Instance().isBattleActive())
    return;
  isDead = true;
  enemyTowerState = EnemyTowerState::dead;
  if (animator_) animator_->SetTrigger("Death");
}

}  // namespace drask
