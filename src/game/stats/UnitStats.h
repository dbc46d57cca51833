// The stats of one fighting unit: the template's values, bonuses, and results. Percents are points: 10 means
// 10 % more.
#pragma once

namespace drask {

struct UnitStats {
  bool operator==(const UnitStats&) const = default;

  // ---- Authored on the unit's template: a value at level 1 and what each further level adds.
  int baseDamage = 0, termDamage = 0;
  int maxDamage = 0;             // an enemy's limit; 0: none
  float baseAp = 0, termAp = 0;  // armor penetration
  float defaultCriticalProbability = 0;
  uint64_t baseHp = 0, termHp = 0;
  int baseMoveSpeed = 0;
  float termMoveSpeed = 0;
  float baseAttackRange = 0, termAttackRange = 0;  // the detection range grows by the same term
  float baseAttackSpeed = 0, termAttckSpeed = 0;
  float baseArmor = 0, termArmor = 0;
  float baseDetectinRange = 0;           // EnemySpawner replaces it for enemies
  int baseMithril = 0, termMithril = 0;  // unused, like the Mp values and finalMithril
  int baseExp = 0;                       // experience that an enemy is worth for each of its levels
  int baseMp = 0, termMp = 0;
  float debuffDamagePercent = 0;    // change of an enemy's damage
  float maxSlowPercent = 0;         // the limit of all slowing effects but SlowEnemyLv; 0 stands for 80
  float height = 0, flyHeight = 0;  // of the body, and of its feet above the ground
  float areaHitDownwardOffset = 0;  // from a flyer's middle to the centre of area hits on it
  float extraHeightForCamera = 0;   // of a pole with a flag or crown on top of the unit; only cameras use it
  float buildingThickness = 0;      // added to the attackers' range
  float bonusApPercent = 0;
  float BonusAp2Value = 0;    // only for field heroes
  int bonusAttackDamage = 0;  // only for field heroes
  float bonusMoveSpeed = 0;
  float bonusArmor = 0;  // only for enemies
  // The enemy's group: the player's stat points weaken the damage of catapults (1) and ballistas (2), and the
  // armor of stone monsters (3). 0 for all others.
  int enemyIdx = 0;
  float DraskCommanderPassive = 0;  // an enemy's resistance to the player's units, in percent
  // What this unit gains for each seven-star hero of the player; the hero's rareness decides which stat.
  int SevenDamageCo = 1, SevenHpCo = 1, SevenArmorCo = 1, SevenCriticalDamageCo = 10;

  // ---- Set by the code that spawns the unit or raises its level, before the results are calculated.
  int level = 0, star = 0;
  int levelForStats = 0;  // the unit's strength is computed from this level; 0: from `level`

  // ---- From the unit's own passives, timed buffs and debuffs. "As" in a name: attack speed.
  float bossResistance = 0;  // to the damage of bosses, in percent
  float bonusAp = 0, BonusApValue = 0, BonusAp3Value = 0;
  float bonusAttackDamagePercent = 0, BonusDamage2Percent = 0;
  float bonusCriticalPercent = 0;
  float bonusMoveSpeedPercent = 0, minusMoveSpeedPercent = 0;
  float bonusAttackRange = 0;  // only for soldiers on the wall
  float bonusAttackSpeedPercent = 0, AsUpPercent = 0;
  float bonusArmorPercent = 0, tauntArmor = 0, PbonusArmorPercent = 0, deArmorPercent = 0;
  float buildingBonusDamagePercent = 0, birdBonusDamagePercent = 0;  // bird: any flying enemy
  float deArmorSkillPercent = 0;  // share of armor removed by skills; deArmorPercent: by hits
  float TankerDamageUpValue = 0, DemonicEmpowermentValue = 0;

  // ---- Copies of the team passives that reach this unit.
  float bonusHpPercent1 = 0;
  float ArcherAsUpPercent = 0, ArcherAsUpValue2 = 0;
  float ShieldOfNatureArmor = 0, ShieldOfNatureHp = 0;
  float ManaShieldValueHp = 0, ManaShieldValueArmor = 0;
  float LordOfDarknessValue = 0, AllDamageUpValue = 0, TankerBonusDamageValue = 0;
  float ArcherDamageUpValue = 0, ArcherDamageUpValue2 = 0;
  float Vessel = 0, Recitation = 0, DiscernmentValue = 0, PhysicalTrainingValue = 0;
  float BlessOfChillValue = 0, InspirationValue = 0;
  float AdDamage = 0;  // the bonus for watching an advertisement, in percent

  // ---- From the items a hero wears. itemRdOffset reduces the target's resistance.
  float itemNormalDmgPercent = 0, itemNormalDmg = 0;
  float itemBossDmgPercent = 0, itemBuildingDmgPercent = 0, itemFlyDmgPercent = 0, itemGroundDmgPercent = 0;
  float itemPenetrationPercent = 0, itemPenetration = 0;
  float itemBonusArmorPercent = 0, itemBonusArmor = 0;
  float itemBonusHpPercent = 0, itemBonusHp = 0;
  float itemMoveSpeedPercent = 0, itemAtkSpeedPercent = 0;
  float itemCriticalProb = 0, itemBonusCriticalDamage = 0;
  float itemAttackRange = 0;
  float itemHealAmountPercent = 0;
  float itemDamageReduction = 0, itemBonusSpellDamage = 0, itemRdOffset = 0;

  // ---- Results. A hero's "default" values are those before bonuses, its "finalItem" values what
  // the items add.
  float defaultDamage = 0, finalDamage = 0, finalItemNormalDamage = 0;
  float normalDamage = 0, groundDamage = 0, buildingDamage = 0, bossDamage = 0, flyDamage = 0;
  float defaultAp = 0, finalAp = 0, finalItemAp = 0;
  float criticalProbability = 0, criticalCoefficent = 0;
  float healEfficiency = 0;
  uint64_t defaultHp = 0, finalHp = 0, finalItemHp = 0;
  float defaultMoveSpeed = 0, finalMoveSpeed = 0, finalItemMoveSpeed = 0;
  float finalAttackRange = 0, powFinalAttackRange = 0;  // powFinalAttackRange: squared, for distance tests
  float defaultAttackSpeed = 0, finalAttackSpeed = 0, finalItemAttackSpeed = 0;
  float defaultArmor = 0, finalArmor = 0, finalItemArmor = 0;
  float detectionRange = 0, powDetectionRange = 0;  // powDetectionRange: squared
  float finalExp = 0, finalMithril = 0, finalMp = 0;
};

}  // namespace drask
