// The hit points of any unit, friend or foe, and the one way in which damage reaches them: the team's shield
// and the armor take their share, the rest is subtracted and counted, the bar follows, and at zero the unit
// dies.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/physics/Physics.h"

namespace engine {
class Figure;
}

namespace drask {

class EnemyStateController;
class StatController;

// `resistance` in percent: more than 90 count as 90, less than 0 as 0.
float ReducedByResistance(float value, float resistance);

class HitPoints : public engine::Component {
 public:
  uint64_t totalHp = 0, currentHp = 0;  // 0: dead
  float armor = 0;
  bool isDead = false;  // set once a death, until the unit stands again
  float Volume = 1;     // of its own death sound

  void OnCreate() override;
  void OnDisable() override;

  virtual void HPbar();  // shows what is left over the unit's head
  void KillHpBar();
  bool IsPoisoned() const;

 protected:
  enum class Shown { Never, OnGreat, Always };
  // How a kind of damage is computed and shown.
  struct DamageKind {
    bool isPercent = false;  // the value is a share of the maximum
    bool isArmored = false;
    bool isSkill = false;   // hurts marked enemies more
    bool isPlain = false;   // the common blow
    bool isCounted = true;  // in the battle's statistics
    Shown shown = Shown::Never;
    int style = 0;  // of the number over the unit
  };

  void Take(const DamageKind& kind, float value, float ap, int heroIdx, float resistance);
  void Heal(uint64_t amount);
  // Five ticks, three seconds apart. Poisoned again, the unit counts anew, and the first poison's strength
  // stays.
  void StartPoison(std::function<void()> bite);
  void StopPoison();

  virtual float Scaled(const DamageKind& kind, float amount) const = 0;  // by the side's own factors
  virtual void Count(float amount, int heroIdx) = 0;
  virtual void OnHurt(const DamageKind& /*kind*/, int /*heroIdx*/) {}
  virtual void Die() = 0;
  virtual bool IsGreat() const = 0;  // its common hits show their numbers too

  float flinchDelay = 0;  // until the blow that has been counted is seen to fall

  StatController* stat = nullptr;
  engine::Figure* figure = nullptr;
  engine::Animator* animator = nullptr;
  engine::Collider* col = nullptr;
  EnemyStateController* enemyStateController = nullptr;
};

}  // namespace drask
