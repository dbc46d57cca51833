#include "game/skills/UnitPassives.h"

#include "game/battle/blows/Attack.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/units/StatController.h"
#include "game/stats/PassiveSkills.h"
#include "game/stats/SkillTable.h"

namespace drask {
namespace {

using A = AttackTraits;
using S = SkillData;
using U = UnitStats;

// The member that a passive's value is written to.
struct Destination {
  constexpr Destination(float U::*field) : stat(field) {}
  constexpr Destination(float A::*field) : attack(field) {}
  constexpr Destination(float ShotTraits::*field) : shot(field) {}
  float U::*stat = nullptr;
  float A::*attack = nullptr;
  float ShotTraits::*shot = nullptr;
};

struct UnitPassive {
  int skill;
  Destination destination;
  PerStar<float> S::*column = &S::values;
  // How the table's value is used. AboveHundred: 130 stands for a bonus of 30 percent.
  enum class Reading : uint8_t { AsIs, Truncated, AboveHundred } reading = Reading::AsIs;
};
using enum UnitPassive::Reading;

// A skill with several values has a row for each.
constexpr UnitPassive kUnitPassives[] = {
    {passive::BonusArmor, &U::PbonusArmorPercent},
    {passive::SplashMeleeAttack, &U::bonusAttackDamagePercent, &S::values, AboveHundred},
    {passive::SplashMeleeAttack, &A::splashRange, &S::ranges},
    {passive::BuildingDamage, &U::buildingBonusDamagePercent},
    {passive::DeArmorAttack, &A::deArmorPercent},
    {passive::PoisonAttack, &A::poisonDamagePercent},
    {passive::AsUp, &U::AsUpPercent},
    {passive::BonusDamage2, &U::BonusDamage2Percent},
    {passive::BonusAp, &U::BonusApValue, &S::values, Truncated},
    {passive::IceShot, &ShotTraits::slowPercent},
    {passive::IceShot, &ShotTraits::slowDuration, &S::durations},
    {passive::IceShot, &ShotTraits::range, &S::ranges},
    {passive::WhirlWind2, &A::whirlWind2DmgPercent},
    {passive::HpLeech, &A::hitHpPercent},
    {passive::RemoveEnemyAttack, &ShotTraits::probability},
    {passive::BonusAp2, &U::bonusAp, &S::values, Truncated},
    {passive::BossArmor, &U::bossResistance},
    {passive::BonusAp3, &U::BonusAp3Value, &S::values, Truncated},
    {passive::DeArmorAttack2, &A::deArmorPercent},
    {passive::DevineAttack, &A::splashRange, &S::ranges},
    {passive::BirdSlaughterer, &U::birdBonusDamagePercent, &S::values, AboveHundred},
};

float ValueOf(const UnitPassive& passive, int star) {
  const float value = (SkillTable()[passive.skill].*passive.column)[star - 1];
  if (passive.reading == Truncated) return std::trunc(value);
  return passive.reading == AboveHundred ? value - 100 : value;
}

}  // namespace

void UnitPassives::UpdateSkillValue() {
  const auto* info = object->Get<HeroInfo>();
  auto* stat = object->Get<StatController>();
  auto* attack = object->Get<Attack>();
  if (!info || !stat || info->m_star < 1 || info->m_star > kMaxStar) return;

  for (const int skill : info->m_skills) {
    for (const UnitPassive& passive : kUnitPassives) {
      if (passive.skill != skill) continue;
      const float value = ValueOf(passive, info->m_star);
      if (passive.destination.stat) stat->*passive.destination.stat = value;
      else if (attack && passive.destination.attack) attack->*passive.destination.attack = value;
      else if (attack) attack->shotTraits.*passive.destination.shot = value;
    }
    if (!attack) continue;
    if (skill == passive::WhirlWind2) attack->isWhirlWind2 = true;
    if (skill == passive::ManaLeech)  // rounded to the nearest whole number: 2.5 to 2, 3.5 to 4
      attack->hitMpCastle41 = static_cast<int>(std::lrint(SkillTable()[skill].values[info->m_star - 1]));
  }
  stat->calculateStat();
}

}  // namespace drask
