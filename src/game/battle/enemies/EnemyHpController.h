// An enemy's hit points: takes all damage from the player, who gets experience and mana when the enemy dies.
#pragma once

#include "engine/object/Template.h"
#include "engine/sound/AudioClip.h"
#include "game/battle/units/HitPoints.h"

namespace drask {

class Battles;
class EnemyMoveController;
struct Hit;

class EnemyHpController : public HitPoints {
 public:
  float bonusSkillDamage = 0;         // extra damage from skills, in percent
  engine::AudioClip EnemyDeathAudio;  // none: the common sound

  // `heroIdx` is the attacker's slot in the statistics; `rdOffset` is subtracted from the enemy's resistance.
  void GetDamage(float value, float armorPenetration, int heroIdx, float rdOffset);
  void GetDamage(float value, float armorPenetration, NumberStyle pfCase, int heroIdx, float rdOffset);
  void GetDamage(const Hit& hit);  // shows the number in the critical style if the hit is critical
  // Ignores armor; the bonuses for skill damage raise it.
  void GetTrueDamage(float value, int heroIdx, bool dmgDisplay, float rdOffset);
  // Damage in percent of the full hit points. The first function ignores armor.
  void GetTruePercentDamage(float percentDmg, int heroIdx, float rdOffset);
  void GetPercentDamage(float percentDmg, float armorPenetration, int heroIdx, float rdOffset);
  // Poison: repeats the damage of GetTruePercentDamage for some seconds.
  void Poisoning(float damagePercent, int heroIdx, float rdOffset);
  void GetHeal(int value);
  void GetHealPercent(float value);  // percent of its present hit points

  void SetArmor(float value);
  void BreakArmor();  // removes its armor until it dies

  void ForceDeath();  // kills it; the player gets the experience
  void Suicide();     // removes it at once; the player gets nothing
  void Vanish();      // like Suicide, but the figure shrinks visibly

  void HPbar() override;
  bool IsBoss() const { return isBoss_; }

  void OnCreate() override;
  void OnEnable() override;
  void OnStart() override;

 protected:
  float ScaledDamage(const DamageKind& kind, float amount) const override;
  void CountDamage(float amount, int heroIdx) override;
  void OnHurt(const DamageKind& kind, int heroIdx) override;
  void Die() override;
  bool ShowsDamageNumberByDefault() const override { return isBoss_; }

 private:
  float Resistance(float rdOffset) const;
  void GiveExpAndMana();
  void LeaveBattle();
  engine::Routine DieDelay();

  EnemyMoveController* enemyMoveController = nullptr;
  const Battles* battles_ = nullptr;
  bool isBoss_ = false, isArmorBroken_ = false;
};

}  // namespace drask
