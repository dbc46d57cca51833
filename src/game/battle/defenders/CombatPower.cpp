#include "game/battle/defenders/CombatPower.h"

#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/StatController.h"
#include "game/core/PlayerProgress.h"
#include "game/core/UnitNames.h"
#include "game/ui/PowerDisplay.h"

namespace drask {

using namespace engine;

namespace {

float FieldUnitPower(const StatController& unit) {
  return unit.finalDamage + 2 * unit.finalAttackSpeed + 10 * unit.finalArmor;
}
float WallUnitPower(const StatController& unit) {
  return 2 * unit.finalDamage + 3 * unit.finalAttackSpeed + 0.5f * unit.finalAttackRange;
}

float HeroPower(const Object& hero, const StatController& stats) {
  const auto* info = hero.Get<HeroInfo>();
  const float rarenessFactor = static_cast<float>((info ? info->m_rareness : 0) + 2);
  if (hero.tag == UnitNames::TAG_TANKER_HERO) return FieldUnitPower(stats) * rarenessFactor;
  if (hero.tag == UnitNames::TAG_CASTLE_HERO) return WallUnitPower(stats) * rarenessFactor;
  return 0;
}

// Returns `sum` plus the power of all units in the container.
template <class UnitPower>
float AddPower(const Object* container, float sum, UnitPower powerOf) {
  if (!container) return sum;
  for (const Object* unit : container->Children())
    if (const auto* stats = unit->Get<StatController>()) sum += powerOf(*unit, *stats);
  return sum;
}

struct Power {
  float defense = 0, conquest = 0;  // conquest: in all battles away from the castle
};

Power ArmyPower() {
  FieldUnits& fieldUnits = FieldUnits::Instance();
  const auto fieldPower = [](const Object&, const StatController& stats) { return FieldUnitPower(stats); };
  const auto wallPower = [](const Object&, const StatController& stats) { return WallUnitPower(stats); };
  float defense = AddPower(fieldUnits.TroopContainer, 0, fieldPower);
  float wallDefense = 0;  // of units that cannot leave the castle
  for (const Object* container : {fieldUnits.CastleTroopContainer.Get(), fieldUnits.TowerContainer.Get()}) {
    defense = AddPower(container, defense, wallPower);
    wallDefense = AddPower(container, wallDefense, wallPower);
  }
  defense = AddPower(fieldUnits.HeroContainer, defense, HeroPower);
  return {defense, defense - wallDefense};
}

}  // namespace

void CombatPower::ExCalCombatPowFTroop() {
  const Power power = ArmyPower();
  FrontCombatpower1 = power.defense;
  exConquerCombatpower = power.conquest;
}

void CombatPower::PostCalCombatPowFTroop() {
  const Power power = ArmyPower();
  FrontCombatpower2 = power.defense;
  ConquerCombatpower = power.conquest;
  PlayerProgress& progress = PlayerProgress::Instance();
  if (progress.frontTroopLevel <= 0 && progress.castleTroopLevel <= 0) return;  // no game is loaded yet
  PowerDisplay::Instance().ShowUpgradeStat2(FrontCombatpower1, FrontCombatpower2, exConquerCombatpower,
                                            ConquerCombatpower);
  FrontCombatpower1 = FrontCombatpower2;
  exConquerCombatpower = ConquerCombatpower;
}

}  // namespace drask
