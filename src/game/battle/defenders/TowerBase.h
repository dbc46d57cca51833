// A tower of the player that shoots, or a guardian statue of the town: it picks a random enemy in range, and
// shoots at it until the enemy dies or leaves the range.
#pragma once

#include "game/battle/blows/TargetPicker.h"

namespace drask {

class Battles;
class AttackTower;
class TowerInfo;

class TowerBase : public engine::Component {
 public:
  enum class TowerState { idle, attacking, destroyed };

  TowerState towerState = TowerState::idle;
  EnemyRef target;
  bool isReadyAttack = true;

  void OnCreate() override;
  void OnEnable() override;
  void OnReuse() override { DropTarget(); }
  void OnStep() override;

 protected:
  virtual void StepFighting();  // one step of a running battle
  virtual void StepBetweenBattles();
  virtual void FindEnemy();
  bool TakesBossesFirst() const;  // the player's setting
  EnemyRef PickRandomEnemy(bool (*passes)(const EnemyRef&) = nullptr);
  bool IsInRange(const EnemyRef& enemy) const;
  void DropTarget();
  void FireAtTarget();  // drops the target instead if it is dead or out of range
  void StartCooldown();

  std::vector<EnemyRef> inRanges;  // used while searching; a member only to avoid allocations
  AttackTower* attack = nullptr;
  StatController* statController = nullptr;
  const TowerInfo* info = nullptr;
  const Battles* battles = nullptr;

 private:
  float cooldownRoundingError_ = 0;  // seconds by which rounding made the last pause too long
};

// Its shots sometimes kill an enemy at once. It takes a new target at every step, so that the shots spread
// over the field.
class TeleportTower : public TowerBase {
 public:
  enum class TowerAi { Closest, Auto };  // Closest: to the castle; Auto: a random enemy
  TowerAi towerAi = TowerAi::Auto;
  void ChangeAi(int ai) { towerAi = static_cast<TowerAi>(ai); }

 protected:
  void StepFighting() override;
  void FindEnemy() override;
  virtual EnemyRef PickForAutoAi() { return PickRandomEnemy(); }
  EnemyRef PickClosest() const;
};

// Chooses its targets like TeleportTower, but TowerAi::Auto leaves out enemies that are frozen already,
// except bosses.
class SmartIceTower : public TeleportTower {
 protected:
  EnemyRef PickForAutoAi() override;
};

// Shoots at up to three flyers at once, and keeps each as a target until it is dead.
class SkyTurretTower : public TowerBase {
 public:
  static constexpr size_t kTargets = 3;
  std::vector<EnemyRef> targets;

  void OnReuse() override { targets.clear(); }

 protected:
  void StepFighting() override;
  void StepBetweenBattles() override;
  void AttackTargets();
};

}  // namespace drask
