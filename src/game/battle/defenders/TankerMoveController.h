// Moves every unit that fights on foot for the player: soldiers, field heroes, summons. It looks for enemies,
// chases and strikes them, and obeys the player's orders and the stick.
#pragma once

#include "game/battle/blows/TargetPicker.h"
#include "game/battle/units/MoveBase.h"

namespace drask {

class FieldUnits;

class TankerMoveController : public MoveBase {
 public:
  // The destination of a go order in this battle, and in each kind of battle.
  glm::vec3 attackPos{0}, attackPosDefense{0}, attackPosConquer{0}, attackPosRaid{0};
  float idleRange = 100;      // squared distance of the search for enemies without a go order
  bool isGo = false;          // has a go order: marches on after each fight
  bool isWhirl = false;       // a whirlwind skill: follows its target without striking
  bool isCallCenter = false;  // called to the town's centre until the stick moves

  void OnCreate() override;
  void OnEnable() override;
  void OnStart() override;
  void OnStep() override;
  void OnDisable() override;
  void OnRemember() override { startsComplete_ = isSetComplete; }
  void OnReuse() override;

  // The player's orders.
  void UserCommand(int order);  // 1: go, 2: come back, other values: stop
  void CommandHold(int type);   // 1: hold the position, other values: end that
  virtual void CommandGo();     // marches to attackPos

  void ResetHero();           // moves the unit to originPos at once, idle
  void CommandSet(int time);  // runs to originPos, through other units after `time` + 5 seconds
  bool IsComing() const { return placement_.IsRunning(); }  // … and is still on the way
  engine::Routine commandPos(glm::vec3 destination);        // walks to a point and may fight there
  void AttackPosCal();                                      // sets the three positions above from originPos
  void SetAtkPos();                                         // sets attackPos for this battle
  void DropTarget();
  void ForgetOrders();        // drops target and orders, and searches for enemies again
  bool FollowsStick() const;  // whether the stick moves it in this battle

 protected:
  // How the kinds of field units differ.
  struct Traits {
    bool aimsAtFlyers = false;          // in home and away battles
    bool targetsInRangeOnly = false;    // takes only targets in attack range
    bool shootsUnderHoldOrder = false;  // under a hold order, at any distance
    bool isSteeredInTown = true;        // obeys the stick in town defense
    // Squared distance to attackPos at which it has arrived.
    float goArrival = 4;
  };
  virtual Traits GetTraits() const { return {}; }

  bool IsFreeToSearch();
  // FindTarget makes one random draw per step, at home and away. FindTargetDG takes a random enemy nearby, in
  // dungeons and the town.
  virtual void FindTarget();
  virtual void FindTargetDG();
  // Chases and strikes. With `byStick` a unit follows its target during the cool-down too, and ignores the
  // hold order.
  virtual void TraceTarget(bool byStick);
  virtual void StepByOrders();

  void EndChase();
  void ChaseTo(const glm::vec3& point);
  void StopToStrike(const glm::vec3& victim);

  Enemy enemy;                  // the target's components
  std::vector<Enemy> inRanges;  // scratch
  const FieldUnits* fieldUnits = nullptr;

 private:
  void StepByStick(bool inTown);
  void StepTown();
  void SteerTowards(const glm::vec3& destination);
  glm::vec3 PositionOfForemost(const glm::vec3& destination) const;
  bool CatchesUp(const glm::vec3& destination);
  void FindCloseEnemy();
  void CommandBack();
  // Walks through other units. True once the unit has reached the point.
  bool StepStraight(const glm::vec3& point, float speed);
  void SetTarget(const Enemy& found);
  engine::Routine _SetComplete(int time);
  void SetReady();
  engine::Routine _checkEnemyAlive();

  engine::Ref<engine::Object> interruptedBuilding_;  // to be attacked again after the target
  bool startsComplete_ = false;                      // isSetComplete of the template; true for souls
  engine::RoutineHandle placement_, seigeAttackHandle_, goCen_;
};

}  // namespace drask
