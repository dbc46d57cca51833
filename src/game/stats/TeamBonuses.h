// Bonuses that towers and timed skills give to all units while they last. Percent unless said otherwise.
#pragma once

#include "engine/object/World.h"

namespace drask {

class TeamBonuses {
 public:
  static TeamBonuses& Instance() { return engine::World::Value<TeamBonuses>(); }

  float bonusGroundDamagePercent = 0, bonusFlyDamagePercent = 0, bonusBossDamagePercent = 0;
  float bonusGoldPercent3 = 0, bonusExpPercent1 = 0,
        bonusExpPercent3 = 0;  // for earned mithril and experience; the digits have no meaning
  float debuffEnemyDamagePercent = 0, debuffEnemyMoveSlowPercent = 0, debuffEnemyAttackSpeedPercent = 0;
  float tankerTowerBonusArmorPercent = 0, tankerTowerBonusArmor = 0;     // the latter in points
  float archerTowerBonusAsPercent = 0, mageTowerBonusDamagePercent = 0;  // As: attack speed
  // Damage in percent, from skills; archerBonusDamageP is for all units on the wall.
  float archerBonusDamageP = 0, allDamageUpP = 0, tankerDamageUpP = 0;
  int manaTowerValue = 0;  // castle mana for every enemy killed
};

}  // namespace drask
