// Moves the player's units on the field: soldiers, heroes and summoned units. Each looks for enemies, chases
// and strikes them, and obeys the player's orders and the joystick.
#pragma once

#include "game/battle/blows/TargetPicker.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/units/MoveBase.h"

namespace drask {

class FieldUnits;

class TankerMoveController : public MoveBase {
 public:
  // The destination of a go order in this battle, and in each kind of battle.
  glm::vec3 attackPos{0}, attackPosDefense{0}, attackPosConquer{0}, attackPosRaid{0};
  float idleRange = 100;      // squared distance at which the unit finds enemies when it has no go order
  bool isGo = false;          // has a go order: the unit marches on after each fight
  bool isWhirl = false;       // during a whirlwind skill, the unit follows its target without striking
  bool isCallCenter = false;  // the unit is called to the town's centre, until the stick moves

  void OnCreate() override;
  void OnEnable() override;
  void OnStart() override;
  void OnStep() override;
  void OnDisable() override;
  void OnStoreInitialValues() override { mayActAtOnce_ = isSetComplete; }
  void OnReuse() override;

  // The player's orders.
  void UserCommand(TroopOrder order);
  void CommandHold(bool type);  // true: hold the position; false: end the hold and give a go order
  virtual void CommandGo();     // marches to attackPos

  void ResetHero();  // moves the unit to originPos at once, idle
  // Runs to originPos. After `time` + 5 seconds, a unit that is still on its way walks through the others.
  void CommandSet(int time);
  // Whether the unit is still on its way after CommandSet.
  bool IsTakingPosition() const { return placementRoutine_.IsRunning(); }
  engine::Routine commandPos(glm::vec3 destination);  // walks to a point and may fight there
  void AttackPosCal();  // calculates the attack position for each kind of battle from originPos
  void SetAtkPos();     // sets attackPos for this battle
  void DropTarget();
  void ForgetOrders();        // drops target and orders, and searches for enemies again
  bool FollowsStick() const;  // whether the stick moves the unit in this battle

 protected:
  // How the kinds of field units differ.
  struct Traits {
    bool aimsAtFlyers = false;         // has no effect under joystick control
    bool searchesInRangeOnly = false;  // in attack range
    // Under a hold order, other units drop a target that is out of range.
    bool shootsBeyondRangeUnderHoldOrder = false;
    bool isJoystickControlledInTown = true;
    // A unit that is closer to attackPos has arrived.
    float squaredArrivalDistance = 4;
  };
  virtual Traits GetTraits() const { return {}; }

  // Returns whether the unit may search for a target in this step. If it still has one, it drops that, and
  // may search in the next step.
  bool PrepareSearch();
  // For a unit that follows orders: picks one random enemy in each step, and attacks it if it is near enough.
  virtual void FindTarget();
  // For a unit that is controlled by joystick: picks a random enemy nearby.
  virtual void FindTargetDG();
  // Follows the target and strikes it. `ignoresOrders` is true for a unit under joystick control: it ignores
  // the hold order, and also follows during the cool-down.
  virtual void TraceTarget(bool ignoresOrders);
  virtual void StepByOrders();

  void EndChase();
  void ChaseTo(const glm::vec3& point);
  void StopToStrike(const glm::vec3& victim);

  EnemyRef targetWithComponents;   // the enemy in `target`, with its components looked up once
  std::vector<EnemyRef> inRanges;  // used while searching; a member only to avoid allocations
  const FieldUnits* fieldUnits = nullptr;

 private:
  void StepByStick(bool inTown);
  void StepToCentreOrByStick();  // in the town: to its centre while `isCallCenter`
  void SteerTowards(const glm::vec3& destination);
  glm::vec3 PositionOfForemost(const glm::vec3& destination) const;
  bool CatchUp(const glm::vec3& destination);  // false if the unit isn't far behind
  void FindCloseEnemy();
  void CommandBack();
  // Walks through other units. True once the unit has reached the point.
  bool StepStraight(const glm::vec3& point, float speed);
  void SetTarget(const EnemyRef& newTarget);
  engine::Routine _SetComplete(int time);
  void EndPlacement();  // from now on the unit may act
  engine::Routine _checkEnemyAlive();

  engine::Ref<engine::Object> buildingToReturnTo_;  // attacked again after the current target
  // The template's isSetComplete: true for souls, which may act as soon as they appear.
  bool mayActAtOnce_ = false;
  engine::RoutineHandle placementRoutine_, enemyCheckRoutine_, walkToCentreRoutine_;
};

}  // namespace drask
