#include "game/skills/UnitPassives.h"

#include "game/battle/blows/Attack.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/units/StatController.h"
#include "game/stats/SkillTable.h"

namespace drask {
namespace {

using A = AttackTraits;
using S = SkillData;
using U = UnitStats;

// Where a passive's value goes.
struct Place {
  constexpr Place(float U::*field) : stat(field) {}
  constexpr Place(float A::*field) : attack(field) {}
  constexpr Place(float ShotTraits::*field) : shot(field) {}
  float U::*stat = nullptr;
  float A::*attack = nullptr;
  float ShotTraits::*shot = nullptr;
};

struct UnitPassive {
  int skill;
  Place place;
  PerStar<float> S::*from = &S::values;
  enum class Reading : uint8_t { AsIs, Whole, AboveHundred } reading = Reading::AsIs;
};
using enum UnitPassive::Reading;

// Two values are two rows.
constexpr UnitPassive kPassives[] = {
    {0, &U::PbonusArmorPercent},
    {5, &U::bonusAttackDamagePercent, &S::values, AboveHundred},
    {5, &A::splashRange, &S::ranges},
    {10, &U::buildingBonusDamagePercent},
    {11, &A::deArmorPercent},
    {15, &A::poisonDamagePercent},
    {17, &U::AsUpPercent},
    {29, &U::BonusDamage2Percent},
    {31, &U::BonusApValue, &S::values, Whole},
    {39, &ShotTraits::slowPercent},
    {39, &ShotTraits::slowDuration, &S::durations},
    {39, &ShotTraits::range, &S::ranges},
    {42, &A::whirlWind2DmgPercent},
    {46, &A::hitHpPercent},
    {50, &ShotTraits::probability},
    {53, &U::bonusAp, &S::values, Whole},
    {55, &U::bossResistance},
    {59, &U::BonusAp3Value, &S::values, Whole},
    {72, &A::deArmorPercent},
    {79, &A::splashRange, &S::ranges},
    {81, &U::birdBonusDamagePercent, &S::values, AboveHundred},
};
constexpr int kManaLeech = 41, kWhirlWind = 42;

float Read(const UnitPassive& passive, int star) {
  const float value = (SkillTable()[passive.skill].*passive.from)[star - 1];
  if (passive.reading == Whole) return std::trunc(value);
  return passive.reading == AboveHundred ? value - 100 : value;
}

}  // namespace

void UnitPassives::UpdateSkillValue() {
  const auto* info = object->Get<HeroInfo>();
  auto* stat = object->Get<StatController>();
  auto* attack = object->Get<Attack>();
  if (!info || !stat || info->m_star < 1 || info->m_star > kMaxStar) return;

  for (const int skill : info->m_skills) {
    for (const UnitPassive& passive : kPassives) {
      if (passive.skill != skill) continue;
      const float value = Read(passive, info->m_star);
      if (passive.place.stat) stat->*passive.place.stat = value;
      else if (attack && passive.place.attack) attack->*passive.place.attack = value;
      else if (attack) attack->shot.*passive.place.shot = value;
    }
    if (!attack) continue;
    if (skill == kWhirlWind) attack->isWhirlWind2 = true;
    if (skill == kManaLeech)  // halves go to the even number
      attack->hitMpCastle41 = static_cast<int>(std::lrint(SkillTable()[skill].values[info->m_star - 1]));
  }
  stat->calculateStat();
}

}  // namespace drask
