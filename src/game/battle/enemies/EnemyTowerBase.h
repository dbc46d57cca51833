// The enemies' buildings in their own land: towers that shoot at the player's soldiers and heroes, and the
// hatchery, whose destruction wins a siege.
#pragma once

#include "engine/animation/Animator.h"

namespace drask {

class Battles;
class AttackTower;
class EnemyHpController;
class StatController;

class EnemyTowerBase : public engine::Component {
 public:
  enum class EnemyTowerState { idle, attacking, dead };

  EnemyTowerState enemyTowerState = EnemyTowerState::idle;
  engine::Ref<engine::Object> target;
  bool isReadyAttack = true;

  void OnCreate() override;
  void OnEnable() override;
  void OnStep() override;
  void OnDisable() override;

 private:
  void FindTarget();
  void AttackTarget();
  bool IsInRange(const engine::Object& defender) const;
  engine::Routine FireDelay(float seconds, engine::Ref<engine::Object> victim);
  engine::Routine AttackCooldown();

  engine::Animator* animator_ = nullptr;
  EnemyHpController* hPController_ = nullptr;
  AttackTower* attackTower_ = nullptr;
  StatController* statController_ = nullptr;
  const Battles* battles_ = nullptr;
};

// A component of every hatchery. In spite of its name, it manages no other buildings.
class DraskBuildingManager : public engine::Component {
 public:
  enum class EnemyTowerState { born, idle, dead };
  static DraskBuildingManager* Instance();

  EnemyTowerState enemyTowerState = EnemyTowerState::idle;
  bool isDead = false;

  void OnCreate() override;
  void OnStep() override;

 private:
  engine::Animator* animator_ = nullptr;
  EnemyHpController* hPController_ = nullptr;
};

}  // namespace drask
