#include "game/battle/defenders/CombatPower.h"

#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/StatController.h"
#include "game/core/Levels.h"
#include "game/core/UnitNames.h"
#include "game/ui/PowerDisplay.h"

namespace drask {

using namespace engine;

namespace {

float FieldTerm(const StatController& unit) {
  return unit.finalDamage + 2 * unit.finalAttackSpeed + 10 * unit.finalArmor;
}
float WallTerm(const StatController& unit) {
  return 2 * unit.finalDamage + 3 * unit.finalAttackSpeed + 0.5f * unit.finalAttackRange;
}

float HeroTerm(const Object& hero, const StatController& stats) {
  const auto* info = hero.Get<HeroInfo>();
  const float worth = static_cast<float>((info ? info->m_rareness : 0) + 2);
  if (hero.tag == UnitNames::TAG_TANKER_HERO) return FieldTerm(stats) * worth;
  if (hero.tag == UnitNames::TAG_CASTLE_HERO) return WallTerm(stats) * worth;
  return 0;
}

template <class Term>
float Sum(const Object* container, float sum, Term term) {
  if (!container) return sum;
  for (const Object* unit : container->Children())
    if (const auto* stats = unit->Get<StatController>()) sum += term(*unit, *stats);
  return sum;
}

struct Power {
  float defense = 0, conquest = 0;
};

Power Measure() {
  FieldUnits& fieldUnits = FieldUnits::Instance();
  const auto field = [](const Object&, const StatController& stats) { return FieldTerm(stats); };
  const auto wall = [](const Object&, const StatController& stats) { return WallTerm(stats); };
  float defense = Sum(fieldUnits.TroopContainer, 0, field);
  float atHome = 0;  // units that cannot march
  for (const Object* container : {fieldUnits.CastleTroopContainer.Get(), fieldUnits.TowerContainer.Get()}) {
    defense = Sum(container, defense, wall);
    atHome = Sum(container, atHome, wall);
  }
  defense = Sum(fieldUnits.HeroContainer, defense, HeroTerm);
  return {defense, defense - atHome};
}

}  // namespace

void CombatPower::ExCalCombatPowFTroop() {
  const Power power = Measure();
  FrontCombatpower1 = power.defense;
  exConquerCombatpower = power.conquest;
}

void CombatPower::PostCalCombatPowFTroop() {
  const Power power = Measure();
  FrontCombatpower2 = power.defense;
  ConquerCombatpower = power.conquest;
  Levels& levels = Levels::Instance();
  if (levels.frontTroopLevel <= 0 && levels.castleTroopLevel <= 0) return;
  PowerDisplay::Instance().ShowUpgradeStat2(FrontCombatpower1, FrontCombatpower2, exConquerCombatpower,
                                            ConquerCombatpower);
  FrontCombatpower1 = FrontCombatpower2;
  exConquerCombatpower = ConquerCombatpower;
}

}  // namespace drask
