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
  battles = &Battles::Instance();
}

void TowerBase::OnEnable() {
  isReadyAttack = true;
  StopAll();
}

void TowerBase::OnStep() {
  if (!attack || towerState == TowerState::destroyed) return;
  battles->isFighting() ? StepFighting() : Rest();
}

void TowerBase::Rest() {
  if (isReadyAttack) return;
  isReadyAttack = true;
  StopAll();
}

void TowerBase::StepFighting() { towerState == TowerState::attacking ? FireAtTarget() : FindEnemy(); }

// The player may tell a tower to take bosses first.
void TowerBase::FindEnemy() {
  const glm::vec3 here = object->Position();
  const auto draw = [&](const TargetPicker::Lists& lists) {
    return TargetPicker::DrawInReach(lists, here, statController->powFinalAttackRange, inRanges);
  };
  const TargetLists& enemies = TargetLists::Instance();
  const EnemyList &ground = enemies.spawnedMobList, &flying = enemies.spawnedFlyMobList,
                  &bosses = enemies.spawnedBossMobList;
  const auto* info = object->Get<TowerInfo>();
  const auto& towers = Roster::Instance().towerDatas;
  const bool isBossFirst =
      info && info->m_towerIdx < static_cast<int>(towers.size()) && towers[info->m_towerIdx].mode == 1;
  target = isBossFirst ? draw({&bosses}) : draw({&ground, &flying, &bosses});
  if (!target && isBossFirst) target = draw({&ground, &flying});
  if (target) towerState = TowerState::attacking;
}

bool TowerBase::IsInRange(const Enemy& enemy) const {
  const glm::vec3 way = enemy.object->Position() - object->Position();
  return glm::dot(way, way) <= statController->powFinalAttackRange;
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
  Start(Cooldown(statController, &isReadyAttack));
}

void TeleportTower::StepFighting() {
  FindEnemy();
  if (target) FireAtTarget();
}

void TeleportTower::FindEnemy() {
  if (const Enemy drawn = towerAi == TowerAi::Auto ? DrawAny() : PickClosest()) target = drawn;
  if (target) towerState = TowerState::attacking;
}

Enemy TeleportTower::DrawAny() {
  const TargetLists& enemies = TargetLists::Instance();
  return TargetPicker::DrawInReach(
      {&enemies.spawnedMobList, &enemies.spawnedFlyMobList, &enemies.spawnedBossMobList}, object->Position(),
      statController->powFinalAttackRange, inRanges);
}

// The one that has come nearest to the castle; a boss only when nobody else is there.
Enemy TeleportTower::PickClosest() const {
  Enemy closest;
  const auto search = [&](const EnemyList& list) {
    for (Object* entry : list) {
      const Enemy enemy = Enemy::Of(entry);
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

Enemy SmartIceTower::DrawAny() {
  const TargetLists& enemies = TargetLists::Instance();
  return TargetPicker::DrawInReach(
      {&enemies.spawnedMobList, &enemies.spawnedFlyMobList, &enemies.spawnedBossMobList}, object->Position(),
      statController->powFinalAttackRange, inRanges, [](const Enemy& enemy) {
        const auto* mover = enemy.object->Get<EnemyMoveController>();
        return !mover || !mover->IsFrozen() || enemy.object->tag == UnitNames::TAG_BOSS_ENEMY;
      });
}

void SkyTurretTower::Rest() {
  TowerBase::Rest();
  targets.clear();
}

void SkyTurretTower::StepFighting() {
  if (!isReadyAttack) return;
  TargetPicker::DropDead(targets);
  TargetPicker::FillUp(targets, kTargets, {&TargetLists::Instance().spawnedFlyMobList}, object->Position(),
                       statController->powFinalAttackRange);
  towerState = targets.empty() ? TowerState::idle : TowerState::attacking;
  if (!targets.empty()) AttackTargets();
}

void SkyTurretTower::AttackTargets() {
  for (const Enemy& enemy : targets) attack->Fire(enemy.object);
  StartCooldown();
}

}  // namespace drask
