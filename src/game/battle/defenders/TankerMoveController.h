// Moves every unit that fights on foot for the player: soldiers, field heroes, summons. It looks for enemies,
// chases and strikes them, and obeys the player's orders and the stick.
#pragma once

#include "game/battle/blows/TargetPicker.h"
#include "game/battle/units/MoveBase.h"

namespace drask {

class FieldUnits;

class TankerMoveController : public MoveBase {
 public:
  // Where a go order leads in this battle, and in each kind of battle.
  glm::vec3 attackPos{0}, attackPosDefense{0}, attackPosConquer{0}, attackPosRaid{0};
  float idleRange = 100;      // squared reach of the search without a go order
  bool isGo = false;          // under a go order: marches on after each fight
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
  void UserCommand(int order);  // 1 goes, 2 comes back, others stop
  void CommandHold(int type);   // 1 holds the position, others release
  virtual void CommandGo();     // marches to attackPos

  void ResetHero();           // at home and idle, at once
  void CommandSet(int time);  // runs home, after `time` + 5 seconds straight through everybody
  bool IsComing() const { return placement_.IsRunning(); }  // … and is still on the way
  engine::Routine commandPos(glm::vec3 destination);        // walks to a point and is ready there
  void AttackPosCal();                                      // the three go positions, from originPos
  void SetAtkPos();                                         // attackPos for this battle, as it stands now
  void DropTarget();
  void ForgetOrders();        // free to look for enemies, and no longer on the march
  bool FollowsStick() const;  // in this battle

 protected:
  // What tells the kinds of field units apart.
  struct Traits {
    bool aimsAtFlyers = false;     // in home and away battles
    bool reachesToRange = false;   // takes only what it can strike at once
    bool shootsWhileHeld = false;  // at its target, however far
    bool isSteeredInTown = true;   // obeys the stick in town defense
    // Squared distance that counts as there.
    float goArrival = 4;
  };
  virtual Traits GetTraits() const { return {}; }

  bool IsFreeToLook();
  // FindTarget makes one random draw a step, at home and away. FindTargetDG takes a random enemy nearby, in
  // dungeons and the town.
  virtual void FindTarget();
  virtual void FindTargetDG();
  // Chases and strikes. With `byStick` a unit follows its target during the cool-down too, and ignores the
  // hold order.
  virtual void TraceTarget(bool byStick);
  virtual void StepHome();

  void EndChase();
  void ChaseTo(const glm::vec3& point);
  // Ready for the next strike only after the cool-down.
  void StopToStrike(const glm::vec3& victim);

  Enemy enemy;                  // the target's parts
  std::vector<Enemy> inRanges;  // scratch
  const FieldUnits* fieldUnits = nullptr;

 private:
  void StepByStick(bool inTown);
  void StepTown();
  void SteerTowards(const glm::vec3& aim);
  glm::vec3 PlaceOfFirst(const glm::vec3& aim) const;
  bool CatchesUp(const glm::vec3& aim);
  void FindCloseEnemy();
  void CommandBack();
  // Through whoever stands there. True once the unit has come to the point.
  bool StepStraight(const glm::vec3& point, float speed);
  void Take(const Enemy& found);
  engine::Routine _SetComplete(int time);
  void BeReady();
  engine::Routine _checkEnemyAlive();

  engine::Ref<engine::Object> interruptedBuilding_;  // to be attacked again after the target
  bool startsComplete_ = false;                      // souls wait for nobody to place them
  engine::RoutineHandle placement_, seigeAttackHandle_, goCen_;
};

}  // namespace drask
