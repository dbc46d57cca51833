// The hit points of any unit, friend or foe. All damage goes through `TakeDamage`: resistance and armor
// reduce it, the rest is subtracted and counted, the bar is updated, and at zero the unit dies.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/physics/Physics.h"
#include "game/ui/CombatText.h"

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
  bool isDead = false;  // set at its death, until it is revived or reused
  float Volume = 1;     // of the unit's own death sound

  void OnCreate() override;
  void OnDisable() override;

  virtual void HPbar();  // updates the bar above the unit's head
  void KillHpBar();      // removes that bar
  bool IsPoisoned() const;

 protected:
  enum class NumberShown { Never, DependsOnUnit, Always };
  // How a kind of damage is computed and shown.
  struct DamageKind {
    bool isPercent = false;  // the value is a percentage of the unit's full hit points
    bool isReducedByArmor = false;
    bool isSkill = false;  // raised by the team's bonuses for skill damage
    bool isNormalAttack = false;
    bool countsInStatistics = true;
    NumberShown numberShown = NumberShown::Never;
    NumberStyle style = NumberStyle::OnEnemy;
  };

  // `heroIdx` is the slot in the battle's statistics: that of the player's unit that strikes or is hit.
  void TakeDamage(const DamageKind& kind, float value, float armorPenetration, int heroIdx, float resistance);
  void Heal(uint64_t amount);
  // Five ticks, three seconds apart. If the unit is poisoned already, the poison only lasts longer.
  void StartPoison(std::function<void()> onTick);
  void StopPoison();

  // The damage after the last factors. For the player's units: the damage reduction of their items. For
  // enemies: the bonuses for skill damage, and a negative resistance, which ReducedByResistance ignores.
  virtual float ScaledDamage(const DamageKind& kind, float amount) const = 0;
  virtual void CountDamage(float amount, int heroIdx) = 0;
  virtual void OnHurt(const DamageKind& /*kind*/, int /*heroIdx*/) {}
  virtual void Die() = 0;
  // Decides for NumberShown::DependsOnUnit: true for bosses, heroes on the field and statues.
  virtual bool ShowsDamageNumberByDefault() const = 0;

  float flinchDelay = 0;  // seconds from the damage until the animation shows the hit

  StatController* stat = nullptr;
  engine::Figure* figure = nullptr;
  engine::Animator* animator = nullptr;
  engine::Collider* col = nullptr;
  EnemyStateController* enemyStateController = nullptr;
};

}  // namespace drask
