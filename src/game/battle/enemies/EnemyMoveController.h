// Moves an enemy: at the castle, it walks to the wall, fights the defenders in its way, and attacks the wall.
#pragma once

#include "game/battle/Battlefield.h"
#include "game/battle/units/MoveBase.h"

namespace drask {

class EnemyHpController;
class EnemyStateController;
class FieldUnits;

class EnemyMoveController : public MoveBase {
 public:
  // Extra distance: the enemy leaves the navigation mesh this much earlier on its way to the wall. Always 0:
  // no template sets it.
  float castleRange = 0;
  // Set by the template: attacks the nearest hero or summoned unit instead of a random defender.
  bool AroundFirst = false;

  bool isBoss = false;
  std::optional<float> wallX;  // where the enemy stands at the wall; chosen when it comes near

  EnemyHpController* enemyHpController = nullptr;
  EnemyStateController* enemyStateController = nullptr;

  void OnCreate() override;
  void OnEnable() override;
  void OnStep() override;

  // Sends the enemy towards the castle; in town defense to the town's centre.
  virtual void MoveToCastle();
  // One step of an enemy near the wall: attacks a defender, walks up to the wall, or strikes it.
  virtual void AttackCastle();

  // Bosses and buildings don't freeze. If the enemy is frozen already, the later end counts.
  void Freeze(float duration);
  // Several slowing effects add up, and each has its own end. A new one replaces one with the same `source`,
  // such as a field of ice.
  void Slow(float slowPercent, float duration, const engine::Tag& source = {});
  bool IsFrozen() const;
  // Stops the enemy on the spot at a summoned wall, for this duration or until the wall is gone.
  void Block(float duration, engine::Object* wall);
  void Unblock();
  void Provoke(engine::Object& hero);  // makes it attack this hero
  void SetDead();
  void DropTarget();
  float Radius() const { return originRadius; }

 protected:
  void BeginStraightWalkToWall();
  void WalkOnAfterGameOver();
  void StandHelpless();
  bool IsOutOfBounds() const;
  glm::vec3 CastleDestination() const;
  void ApproachOrStrikeWall();
  void StepTowardsWall();
  bool IsWallTheGoal() const { return goal == Battlefield::EnemyGoal::Wall; }

  // Added to castleRange; random, so that enemies leave the navigation mesh at different distances.
  float randomRange = 0;
  float originRadius = 0.5f;
  // Copied from the battlefield when the enemy appears: where it walks, and which units fight for the player
  // (the castle's, a dungeon's party, or the town's).
  Battlefield::EnemyGoal goal = Battlefield::EnemyGoal::Wall;
  Battlefield::Party playerParty = Battlefield::Party::CastleArmy;

 private:
  void StepIdle();
  void StepMoving();
  void FindTarget();
  void TraceTarget();
  bool AttackDefenderAtWall();
  void Strike(engine::Object& victim);
  engine::Object* PickTownDefender();
  engine::Object* PickDungeonDefender();
  engine::Object* PickNearestDefender();
  engine::Object* PickRandomDefender();
  engine::Object* AttackableHero(engine::Object* hero) const;
  void SetTarget(engine::Object& victim);
  void EndFreeze();
  void UpdateColdTint();

  HPController* targetHp_ = nullptr;  // of the target, while there is one
  const FieldUnits* fieldUnits_ = nullptr;
  float speedBeforeFreeze_ = 1;  // of the animation
};

}  // namespace drask
