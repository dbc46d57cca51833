#include "game/battle/defenders/TowerBase.h"

#include "game/battle/Battles.h"
#include "game/battle/defenders/AttackTower.h"
#include "game/battle/defenders/TowerInfo.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/enemies/EnemyMoveController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/waves/TargetLists.h"
#include "game/core/Roster.h"
#include "game/core/UnitNames.h"

namespace drask {

using namespace engine;

void TowerBase::OnCreate() {
  attack = object->Get<AttackTower>();
  statController = object->Get<StatController>();
  info = object->Get<TowerInfo>();
  battles = &Battles::Instance();
}

void TowerBase::OnEnable() {
  isReadyAttack = true;
  StopAll();
}

void TowerBase::OnStep() {
  if (!attack || towerState == TowerState::destroyed) return;
  battles->isBattleActive() ? StepFighting() : StepBetweenBattles();
}

void TowerBase::StepBetweenBattles() {
  if (isReadyAttack) return;
  isReadyAttack = true;
  StopAll();
}

void TowerBase::StepFighting() { towerState == TowerState::attacking ? FireAtTarget() : FindEnemy(); }

void TowerBase::FindEnemy() {
  target = PickRandomEnemy();
  if (target) towerState = TowerState::attacking;
}

bool TowerBase::TakesBossesFirst() const {
  const auto& towers = Roster::Instance().towerDatas;
  return info && info->m_towerIdx < static_cast<int>(towers.size()) && towers[info->m_towerIdx].mode == 1;
}

EnemyRef TowerBase::PickRandomEnemy(bool (*passes)(const EnemyRef&)) {
  const auto pick = [&](const TargetPicker::Lists& lists) {
    return TargetPicker::PickRandomInReach(lists, object->Position(), statController->powFinalAttackRange,
                                           inRanges, passes);
  };
  const TargetLists& enemies = TargetLists::Instance();
  const EnemyList& bosses = enemies.spawnedBossMobList;
  if (TakesBossesFirst())
    if (const EnemyRef boss = pick({&bosses})) return boss;
  return pick({&enemies.spawnedMobList, &enemies.spawnedFlyMobList, &bosses});
}

bool TowerBase::IsInRange(const EnemyRef& enemy) const {
  const glm::vec3 offset = enemy.object->Position() - object->Position();
  return glm::dot(offset, offset) <= statController->powFinalAttackRange;
}

void TowerBase::DropTarget() {
  target = {};
  towerState = TowerState::idle;
}

void TowerBase::FireAtTarget() {
  if (!target.IsAlive() || !IsInRange(target)) return DropTarget();
  if (!isReadyAttack) return;
  attack->Fire(target.object);
  StartCooldown();
}

void TowerBase::StartCooldown() {
  isReadyAttack = false;
  Start(Cooldown(statController, &isReadyAttack, &cooldownRoundingError_));
}

void TeleportTower::StepFighting() {
  FindEnemy();
  if (target) FireAtTarget();
}

void TeleportTower::FindEnemy() {
  if (const EnemyRef picked = towerAi == TowerAi::Auto ? PickForAutoAi() : PickClosest()) target = picked;
  if (target) towerState = TowerState::attacking;
}

// The enemy nearest to the castle; a boss only if there is no other.
EnemyRef TeleportTower::PickClosest() const {
  EnemyRef closest;
  const auto search = [&](const EnemyList& list) {
    for (Object* entry : list) {
      const EnemyRef enemy = EnemyRef::Of(entry);
      if (enemy.IsAlive() && IsInRange(enemy) &&
          (!closest || entry->Position().z < closest.object->Position().z))
        closest = enemy;
    }
  };
  const TargetLists& enemies = TargetLists::Instance();
  search(enemies.spawnedMobList);
  search(enemies.spawnedFlyMobList);
  if (!closest) search(enemies.spawnedBossMobList);
  return closest;
}

EnemyRef SmartIceTower::PickForAutoAi() {
  return PickRandomEnemy([](const EnemyRef& enemy) {
    const auto* mover = enemy.object->Get<EnemyMoveController>();
    return !mover || !mover->IsFrozen() || enemy.object->tag == UnitNames::TAG_BOSS_ENEMY;
  });
}

void SkyTurretTower::StepBetweenBattles() {
  TowerBase::StepBetweenBattles();
  targets.clear();
}

void SkyTurretTower::StepFighting() {
  if (!isReadyAttack) return;
  TargetPicker::RemoveDead(targets);
  const TargetLists& enemies = TargetLists::Instance();
  const glm::vec3 position = object->Position();
  const float squaredRange = statController->powFinalAttackRange;
  if (TakesBossesFirst())
    TargetPicker::FillUp(targets, kTargets, {&enemies.spawnedBossMobList}, position, squaredRange,
                         [](const EnemyRef& boss) { return boss.stat->flyHeight > 0; });
  TargetPicker::FillUp(targets, kTargets, {&enemies.spawnedFlyMobList}, position, squaredRange);
  towerState = targets.empty() ? TowerState::idle : TowerState::attacking;
  if (!targets.empty()) AttackTargets();
}

void SkyTurretTower::AttackTargets() {
  for (const EnemyRef& enemy : targets) attack->Fire(enemy.object);
  StartCooldown();
}

}  // namespace drask
