// Moves every unit that fights on foot for the player: soldiers, field heroes, summons. It looks for enemies,
// chases and strikes them, and obeys the player's orders and the stick.
#pragma once

#include "game/battle/units/MoveBase.h"
#include "game/battle/units/TargetPicker.h"

namespace drask {

class EnemyHpController;

class TankerMoveController : public MoveBase {
 public:
  glm::vec3 attackPos{0};         // where a go order leads in this battle
  glm::vec3 attackPosDefense{0}, attackPosConquer{0}, attackPosRaid{0};
  float idleRange = 100;          // squared reach of the search without a go order
  bool isGo = false;              // under a go order: goes on marching after a fight
  bool isWhirl = false;           // a whirlwind skill: follows its target without striking
  bool isCallCenter = false;      // the town's party is called to the centre until the stick moves
  bool isTracing = false;

  void OnCreate() override;
  void OnStart() override;
  void OnEnable() override;
  void OnStep() override;

  // The player's orders. 1 goes, 2 comes back, others stop.
  void UserCommand(int order);
  void CommandHold(int type);     // 1 holds the position, others release
  virtual void CommandGo();       // marches to attackPos
  void ResetHero();               // at home and idle, at once

  void AttackPosCal();            // the three go positions, from originPos
  void SetAtkPos();               // the one for this battle
  void CommandSet(int time);      // runs home and is ready there, after `time` + 5 seconds at the latest
  engine::Routine commandPos(glm::vec3 destination);  // walks to a point and is ready there
  void DropTarget();

 protected:
  // What tells the kinds of field units apart.
  struct Ways {
    bool aimsAtFlyers = false;      // in home and away battles
    bool reachesToRange = false;    // takes only what it can strike at once
    bool steeredInTown = true;      // the stick moves it in town defense
  };
  virtual Ways GetWays() const { return {}; }
  virtual void FindTarget();
  virtual void TraceTarget(bool byStick);
  virtual void FindTargetDG();
  virtual void StepHome();          // one step outside dungeon and town
  virtual void CommandBack();

  void StepByStick(bool inTown);
  void SteerTowards(const glm::vec3& aim);
  void EndChase();
  void Take(const Enemy& enemy);
  void ChaseTo(const glm::vec3& point);
  void ArriveHome();

 private:
  void FindCloseEnemy();
  void StepTown();
  engine::Routine _SetComplete(int time);
  engine::Routine _checkEnemyAlive();

  Enemy enemy_;                     // the target with its hit points and stats
  std::vector<Enemy> inRanges_;
  engine::RoutineHandle seigeAttackHandle_, goCen_;
};

}  // namespace drask
