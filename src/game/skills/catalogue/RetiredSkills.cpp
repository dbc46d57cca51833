#include "game/skills/catalogue/RetiredSkills.h"

#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/StatController.h"
#include "game/castle/CastleManager.h"
#include "game/core/Numbers.h"
#include "game/core/UnitNames.h"
#include "game/skills/Buffs.h"
#include "game/skills/SkillController.h"
#include "game/skills/SkillEffects.h"
#include "game/skills/Strike.h"
#include "game/skills/Summons.h"

namespace drask {
namespace {

using namespace engine;
using U = UnitStats;
using Bonuses = TeamBonuses;

// ---- Numbers by level

constexpr int kLastLevel = 8;
// The level, or 0 if it isn't between 1 and `lastLevel`.
constexpr int KnownLevel(int level, int lastLevel = kLastLevel) {
  return level >= 1 && level <= lastLevel ? level : 0;
}

// `first` at level 1, and `step` more with each further level; `other` if `knownLevel` is 0.
constexpr float ValueByLevel(int knownLevel, float first, float step, float other) {
  return knownLevel == 0 ? other : first + step * static_cast<float>(knownLevel - 1);
}

SkillNumbers TimedNumbers(int level, float value, float coolTime = 15) {
  const int knownLevel = KnownLevel(level);
  return {.value = value,
          .duration = ValueByLevel(knownLevel, 10, 1, 17),
          .coolTime = coolTime,
          .cost = static_cast<int>(ValueByLevel(knownLevel, 30, 5, 65))};
}
SkillNumbers EnemySlowNumbers(int level) {
  return TimedNumbers(level, ValueByLevel(KnownLevel(level), 20, 2, 34));
}
SkillNumbers EnemyDamageDownNumbers(int level) {
  return TimedNumbers(level, ValueByLevel(KnownLevel(level), 10, 2, 24));
}
SkillNumbers DamageUpNumbers(int level) {
  return TimedNumbers(level, ValueByLevel(KnownLevel(level), 50, 10, 120));
}
SkillNumbers AttackSpeedNumbers(int level) {
  return TimedNumbers(level, level == 1 ? 0.6f : level == 2 ? 0.7f : 0.8f);
}
SkillNumbers ArcherRangeNumbers(int level) { return TimedNumbers(level, level == 1 ? 30.0f : 35.0f, 12); }
SkillNumbers RepairNumbers(int level) {
  const int knownLevel = KnownLevel(level);
  return {.value = ValueByLevel(knownLevel, 10, 2.5f, 27.5f),
          .coolTime = 10,
          .cost = static_cast<int>(ValueByLevel(knownLevel, 100, 20, 240))};
}
SkillNumbers RecoverNumbers(int level) {
  const int knownLevel = KnownLevel(level);
  return {.value = ValueByLevel(knownLevel, 20, 1, 20),
          .value2 = ValueByLevel(knownLevel, 15, 1, 15),
          .coolTime = ValueByLevel(knownLevel, 30, -1, 23)};
}
SkillNumbers IceNumbers(int level) {
  const int knownLevel = KnownLevel(level, 5);
  return {.value = ValueByLevel(knownLevel, 30, 5, 65),
          .duration = ValueByLevel(knownLevel, 7, 0.5f, 10.5f),
          .coolTime = 15,
          .cost = static_cast<int>(ValueByLevel(knownLevel, 30, 20, 170))};
}
SkillNumbers GolemNumbers(int level) {
  return {
      .duration = 30, .coolTime = 40, .cost = static_cast<int>(ValueByLevel(KnownLevel(level), 30, 5, 65))};
}

// ---- Timed bonuses

template <float Bonuses::*bonus>
Routine GiveTeamBonus(Cast cast) {
  RaiseTeamBonus(cast, bonus, cast.value);
  co_return;
}

Routine TankerSpeedUp(Cast cast) {
  for (Object* unit : Allies({UnitNames::TAG_SPEARMAN, UnitNames::TAG_SHIELDMAN, UnitNames::TAG_CAVALRY}))
    GiveBuff(cast, *unit, {{&U::bonusAttackSpeedPercent, cast.value}});
  co_return;
}
Routine ArcherRangeUp(Cast cast) {
  for (Object* unit : Allies({UnitNames::TAG_ARCHER, UnitNames::TAG_MAGE}))
    GiveBuff(cast, *unit, {{&U::bonusAttackRange, cast.value}});
  co_return;
}

// ---- The castle

void Restore(float hpPercent) {
  CastleHpMpController& castle = *CastleManager::Instance()->hmController;
  castle.RecoverHp(SaturatingCast<uint64_t>(hpPercent * static_cast<float>(castle.maxHp) / 100));
}
Routine RepairCastle(Cast cast) {
  Restore(cast.value);
  co_return;
}
Routine RecoverCastle(Cast cast) {
  Restore(cast.value);
  CastleHpMpController& castle = *CastleManager::Instance()->hmController;
  castle.RecoverMp(static_cast<int>(std::ceil(cast.value2 * static_cast<float>(castle.maxMp) / 100)));
  co_return;
}

// ---- On the field

// A sheet of ice that slows the ground enemies on it.
Routine OldIceField(Cast cast) {
  constexpr glm::vec3 kPosition{0, 0, 40};
  constexpr float kReach = 12, kCheckSeconds = 0.25f, kSlowSeconds = 0.4f;
  const ScopedEffect ice(RetiredSkillTemplates::IceGround, kPosition, kReach);
  for (float elapsed = 0; elapsed < cast.duration; elapsed += kCheckSeconds) {
    for (Object* enemy : EnemiesIn(Zone::Circle(kPosition, kReach)))
      if (enemy->tag == UnitNames::TAG_ENEMY)
        TimedEffects::Of(*enemy).Give({.kind = "IceField",
                                       .seconds = kSlowSeconds,
                                       .statChanges = {{&U::minusMoveSpeedPercent, cast.value}}});
    co_await Seconds(kCheckSeconds);
  }
}

// The golem counts as one of the soldiers.
Routine SummonGolem(Cast cast) {
  if (Object* soldiers = FieldUnits::Instance().TroopContainer)
    Summon(cast, {.unit = SkillController::AncientGolemPref,
                  .position = {0, 0, 10},
                  .seconds = cast.duration,
                  .parent = soldiers});
  co_return;
}

constexpr ActiveSkill RetiredSkill(const char* name, const char* icon, Routine (*cast)(Cast),
                                   SkillNumbers (*numbersByCasterLevel)(int)) {
  return {.id = -1,
          .name = name,
          .icon = icon,
          .cast = cast,
          .playsAnimation = false,
          .noHeroHasIt = true,
          .numbersByCasterLevel = numbersByCasterLevel};
}
constexpr ActiveSkill kRetiredSkills[] = {
    RetiredSkill("ArcherRangeUp", "archery-target", ArcherRangeUp, ArcherRangeNumbers),
    RetiredSkill("BossDamageUp", "crowned-skull", GiveTeamBonus<&Bonuses::bonusBossDamagePercent>,
                 DamageUpNumbers),
    RetiredSkill("EnemyAsDown", "sword-break", GiveTeamBonus<&Bonuses::debuffEnemyAttackSpeedPercent>,
                 EnemySlowNumbers),
    RetiredSkill("EnemyDamageDown", "shattered-sword", GiveTeamBonus<&Bonuses::debuffEnemyDamagePercent>,
                 EnemyDamageDownNumbers),
    RetiredSkill("EnemyMoveSpeedDown", "snail", GiveTeamBonus<&Bonuses::debuffEnemyMoveSlowPercent>,
                 EnemySlowNumbers),
    RetiredSkill("FlyDamageUp", "bat-wing", GiveTeamBonus<&Bonuses::bonusFlyDamagePercent>, DamageUpNumbers),
    RetiredSkill("GroundDamageUp", "boot-stomp", GiveTeamBonus<&Bonuses::bonusGroundDamagePercent>,
                 DamageUpNumbers),
    RetiredSkill("TankerSpeedUp", "sword-spin", TankerSpeedUp, AttackSpeedNumbers),
    RetiredSkill("IceField", "ice-cube", OldIceField, IceNumbers),
    RetiredSkill("RecoverCastle", "castle", RecoverCastle, RecoverNumbers),
    RetiredSkill("RepairCastle", "sword-smithing", RepairCastle, RepairNumbers),
    RetiredSkill("SummonGolem", "rock-golem", SummonGolem, GolemNumbers),
};

}  // namespace

SkillFamily RetiredSkills() { return kRetiredSkills; }

}  // namespace drask
