// What every walking unit has, friend or foe: its components, its position in the formation, its target and
// what it is doing.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/navigation/Navigation.h"
#include "game/core/UnitNames.h"

namespace drask {

class Battles;
class Attack;
class GameFlow;
class HPController;
class StatController;
class SuicideBomb;
class TimedEffects;

// Sets `isReady` after the pause between two attacks. The pause's length is read once, at its start, and
// rounded to whole simulation steps; `roundingError` is subtracted from the next pause.
engine::Routine Cooldown(const StatController* stat, bool* isReady, float* roundingError);

class MoveBase : public engine::Component {
 public:
  enum class HeroState {
    Idle,       // looks for a target
    Moving,     // walks to a commanded point; an enemy: to the castle or the town's centre
    Attacking,  // chases and strikes its target
    Dead,
    Back,          // walks back to originPos
    Go,            // marches to the battle's attack position
    Revival,       // attacks an enemy nearby, after it stood still to perform a skill
    AttackCastle,  // an enemy at the castle wall
  };

  HeroState heroState = HeroState::Idle;
  engine::Ref<engine::Object> target;
  glm::vec3 originPos{0};
  glm::quat originRotation{1, 0, 0, 0};
  bool isReadyAttack = true;   // no cool-down runs
  bool isSetComplete = false;  // the player's units don't act until this is true

  // The unit's other components; some units lack some of them.
  engine::NavAgent* agent = nullptr;
  engine::Animator* animator = nullptr;
  StatController* statController = nullptr;
  TimedEffects* effects = nullptr;  // whether it may move, strike and cast
  Attack* attack = nullptr;
  SuicideBomb* suicideBomb = nullptr;  // used by units without `attack`
  HPController* hpController = nullptr;

  void OnCreate() override;

 protected:
  void SetWalkAnimation(bool walks);
  void StandStill();      // switches the agent on, but stops it
  void SwitchOffAgent();  // other units then walk through this one
  void WalkTo(const glm::vec3& point, float speed);
  void PutAt(const glm::vec3& point);  // at once, without walking there
  void Face(const glm::vec3& point);   // turns on the spot, staying upright
  float SquaredDistanceTo(const glm::vec3& point) const;
  // Within range, or touching: the centres of two wide bodies may be farther apart than a short range.
  bool Reaches(const engine::Object& victim, float range) const;
  void StartCooldown(const engine::Tag& routineTag);

  const GameFlow* flow = nullptr;
  const Battles* battles = nullptr;

 private:
  float cooldownRoundingError_ = 0;  // seconds by which rounding made the last pause too long
};

}  // namespace drask
