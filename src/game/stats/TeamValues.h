// Bonuses for the whole team, from the heroes' passives and from watched advertisements. SkillController sets
// them and recalculates the units' stats.
#pragma once

namespace drask {

// Percentage points unless said otherwise.
class TeamValues {
 public:
  static TeamValues& Instance();

  float AllCoolDownValue = 0;                       // reduces every skill's cool-down
  float BonusExpValue = 0, BonusExp1Value = 0;      // more experience, from two different passives
  float BoxProbabilityValue = 0;                    // raises the chance of better raid boxes
  float BonusGoldValue = 0, BonusMithrilValue = 0;  // more mithril, from two different passives
  float AllDamageUpValue = 0;
  float TankerBonusDamageValue = 0, TankerBonusHPValue = 0;
  float ArcherAsUpValue = 0, ArcherAsUpValue2 = 0;  // attack speed
  float ArcherDamageUpValue = 0, ArcherDamageUpValue2 = 0;
  // The hit points in percent, the armor in points.
  float ShieldOfNatureHp = 0, ShieldOfNatureArmor = 0;
  float LordOfDarknessValue = 0;  // more damage
  float BlessOfChillValue = 0;    // more damage on flying enemies
  float VesselValue = 0;          // more damage
  float SplashThunderRange = 0;   // radius struck around a thunder projectile's impact
  float BonusSkillDamage = 0;     // more damage by later skills on the enemies struck there
  float ManaShieldValueHp = 0, ManaShieldValueArmor = 0;
  // In this order: more armor penetration, more damage, less damage taken.
  float RecitationValue = 0, DiscernmentValue = 0, InspirationValue = 0;
  float MageMasterValue = 0;        // more skill damage on enemies
  float PoisonMasteryValue = 0;     // reduces poison damage on allies
  float PhysicalTrainingValue = 0;  // more damage and hit points
  // Soldiers explode when they die. The damage is a percentage of their hit points.
  float BodyBombMultiply = 0, BodyBombRange = 0;
  int BodyBombHeroIdx = 0;                      // the hero who is credited with the damage
  float AdDamageValue = 0, AdMithrilValue = 0;  // the reward for watching an advertisement
};

}  // namespace drask
