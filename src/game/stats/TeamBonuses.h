// Bonuses from towers, and from timed skills while these last. Percent unless said otherwise.
#pragma once

#include "engine/object/World.h"

namespace drask {

class TeamBonuses {
 public:
  static TeamBonuses& Instance() { return engine::World::Value<TeamBonuses>(); }

  float bonusGroundDamagePercent = 0, bonusFlyDamagePercent = 0, bonusBossDamagePercent = 0;
  // For earned mithril and experience; bonusExpPercent1 is unused.
  float bonusGoldPercent3 = 0, bonusExpPercent1 = 0, bonusExpPercent3 = 0;
  float debuffEnemyDamagePercent = 0, debuffEnemyMoveSlowPercent = 0, debuffEnemyAttackSpeedPercent = 0;
  float tankerTowerBonusArmorPercent = 0, tankerTowerBonusArmor = 0;     // the latter in points
  float archerTowerBonusAsPercent = 0, mageTowerBonusDamagePercent = 0;  // As: attack speed
  // archerBonusDamageP: the damage of all units on the wall, from a skill. The other two are unused.
  float archerBonusDamageP = 0, allDamageUpP = 0, tankerDamageUpP = 0;
  int manaTowerValue = 0;  // castle mana for every enemy killed
};

}  // namespace drask
