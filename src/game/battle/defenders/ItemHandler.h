// Turns the three items that a hero wears into bonuses. Most bonuses are copied to the hero's stats; what the
// hero gains with every attack is copied to its Attack. Skills read their lower cost and cool-down from here.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class Attack;
class HealAttack;
class HeroInfo;
class StatController;

struct ItemBonuses {
  // The bonuses on normal damage count against all enemies, not only against ordinary ones.
  float normalDmgPercent = 0, bossDmgPercent = 0, buildingDmgPercent = 0, flyDmgPercent = 0;
  float groundDmgPercent = 0, normalDmgBonus = 0;
  float criticalProb = 0, bonusCriticalDamage = 0;
  float attackRangeBonus = 0;
  float healAmountPercent = 0;
  float penetrationPercent = 0, penetrationBonus = 0;
  float bonusArmorPercent = 0, bonusArmor = 0;
  float bonusHpPercent = 0, hpBonus = 0;
  float moveSpeedPercent = 0, atkSpeedPercent = 0;
  float damageReduction = 0;
  float bonusSpellDamage = 0;
  float rdOffset = 0;  // reduces an enemy's resistance to this hero's skills and melee hits
  // Gained with every attack.
  float mithrilPerHit = 0, expPerHit = 0, hpPerHit = 0, castleHpPerHit = 0, mpPerHit = 0;
  // Savings on the hero's skills, in percent.
  float coolDownPercent = 0, costDownPercent = 0;
};

class ItemHandler : public engine::Component, public ItemBonuses {
 public:
  void CalculateItemStat();

  void OnCreate() override;

 private:
  void InitItemEffect();

  StatController* stat_ = nullptr;
  Attack* attack_ = nullptr;          // none on healers
  HealAttack* healAttack_ = nullptr;  // healers only
  HeroInfo* heroInfo_ = nullptr;
};

}  // namespace drask
