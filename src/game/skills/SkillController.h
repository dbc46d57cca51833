// The passives that reach beyond their own hero: one value each for the whole team. The units they affect
// carry copies in their stat blocks.
#pragma once

#include "engine/object/Template.h"
#include "engine/object/World.h"

namespace drask {

class TankerMoveController;
struct HeroData;

// Percent points unless said otherwise. Two heroes with the same passive do not add up: the last one counts.
struct TeamValues {
  float AllCoolDownValue = 0;  // off every skill's cool-down
  float BonusExpValue = 0, BonusExp1Value = 0;
  float BoxProbabilityValue = 0;                    // points off the thresholds of the raid box: better boxes
  float BonusGoldValue = 0, BonusMithrilValue = 0;  // more mithril
  float AllDamageUpValue = 0;
  float TankerBonusDamageValue = 0, TankerBonusHPValue = 0;
  float ArcherAsUpValue = 0, ArcherAsUpValue2 = 0;
  float ArcherDamageUpValue = 0, ArcherDamageUpValue2 = 0;
  float ShieldOfNatureHp = 0, ShieldOfNatureArmor = 0;
  float LordOfDarknessValue = 0;
  float BlessOfChillValue = 0;
  float VesselValue = 0;
  float SplashThunderRange = 0;  // radius struck around a thunder projectile's impact
  float BonusSkillDamage = 0;    // what an enemy within that radius takes more from skills
  float ManaShieldValueHp = 0, ManaShieldValueArmor = 0;
  float RecitationValue = 0, DiscernmentValue = 0, InspirationValue = 0;
  float MageMasterValue = 0;     // all skill damage on enemies
  float PoisonMasteryValue = 0;  // off the poison on allies
  float PhysicalTrainingValue = 0;
  // The fallen soldiers explode: percent of their hit points, on everyone within the range.
  float BodyBombMultiply = 0, BodyBombRange = 0;
  int BodyBombHeroIdx = 0;                      // who is credited
  float AdDamageValue = 0, AdMithrilValue = 0;  // paid for by watching an advertisement
};

class SkillController : public engine::Component, public TeamValues {
 public:
  static SkillController* Instance() { return engine::World::Single<SkillController>("SkillController"); }

  // Reads anew what the heroes on the field do for everybody. Whoever changes them calls it.
  void CheckPassiveSkill();

  static inline const engine::Template* AncientGolemPref = nullptr;  // set by the content
  engine::Ref<engine::Object> ancientGolem;  // fights as long as the hero who called it is there

 private:
  void TurnOnPassiveSkill(const HeroData& hero);
  void CopyToUnits() const;
  void SummonAncientGolem(const engine::Object& hero);
  void SummonAncientGolemOff();
  engine::Routine setCompleteTrue(TankerMoveController* golem);
};

}  // namespace drask
