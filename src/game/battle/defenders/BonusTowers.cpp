#include "game/battle/defenders/BonusTowers.h"

#include "game/battle/defenders/CombatPower.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/StatController.h"
#include "game/core/HeroKinds.h"
#include "game/core/UnitNames.h"
#include "game/stats/TeamBonuses.h"

namespace drask {

using namespace engine;

namespace {

template <class F>
void Recalculate(const Object* container, F&& isAffected) {
  if (!container) return;
  for (Object* unit : container->Children())
    if (auto* stats = unit->Get<StatController>(); stats && isAffected(*unit)) stats->calculateStat();
}

bool IsWallHero(const Object& unit, HeroKind::Class heroClass) {
  const auto* info = unit.Get<HeroInfo>();
  return unit.tag == UnitNames::TAG_CASTLE_HERO && info && info->m_heroType == heroClass;
}

void RecalculateMages() {
  FieldUnits& fieldUnits = FieldUnits::Instance();
  Recalculate(fieldUnits.CastleTroopContainer,
              [](const Object& unit) { return unit.tag == UnitNames::TAG_MAGE; });
  Recalculate(fieldUnits.HeroContainer, [](const Object& unit) { return IsWallHero(unit, HeroKind::Mage); });
  CombatPower::Instance().PostCalCombatPowFTroop();
}

void RecalculateFront() {
  FieldUnits& fieldUnits = FieldUnits::Instance();
  Recalculate(fieldUnits.TroopContainer, [](const Object&) { return true; });
  Recalculate(fieldUnits.HeroContainer,
              [](const Object& unit) { return unit.tag == UnitNames::TAG_TANKER_HERO; });
}

// Includes the mages on the wall, although this bonus doesn't change them.
void RecalculateArchers() {
  FieldUnits& fieldUnits = FieldUnits::Instance();
  Recalculate(fieldUnits.CastleTroopContainer, [](const Object&) { return true; });
  Recalculate(fieldUnits.HeroContainer,
              [](const Object& unit) { return IsWallHero(unit, HeroKind::Archer); });
}

}  // namespace

namespace bonuses {

using Kind = BonusTower::Kind;
// In the order of Kind: set, valuePerLevel, recalculate, countsLevelUpAtOnce.
const Kind Gold{[](TeamBonuses& team, float v) { team.bonusGoldPercent3 = v; }, 1, nullptr, false};
const Kind Mage{[](TeamBonuses& team, float v) { team.mageTowerBonusDamagePercent = v; }, 1, RecalculateMages,
                true};
const Kind Tanker{[](TeamBonuses& team, float v) { team.tankerTowerBonusArmor = v; }, 10, RecalculateFront,
                  true};
const Kind Mana{[](TeamBonuses& team, float v) { team.manaTowerValue = static_cast<int>(v); }, 1, nullptr,
                false};
const Kind Archer{[](TeamBonuses& team, float v) { team.archerTowerBonusAsPercent = v; }, 1,
                  RecalculateArchers, true};
const Kind Exp{[](TeamBonuses& team, float v) { team.bonusExpPercent3 = v; }, 1, nullptr, false};

}  // namespace bonuses

void BonusTower::OnCreate() { stat_ = object->Get<StatController>(); }

void BonusTower::OnStart() {
  hasStarted_ = true;
  OnEnable();
}

void BonusTower::OnEnable() {
  if (hasStarted_) SetBonus(kind_.valuePerLevel * static_cast<float>(stat_->level));
}

void BonusTower::UpdateValue() {
  if (kind_.countsLevelUpAtOnce) OnEnable();
}

void BonusTower::OnDisable() {
  if (hasStarted_ && !object->world.IsQuitting()) SetBonus(0);
}

void BonusTower::OnQuit() { kind_.set(TeamBonuses::Instance(), 0); }

void BonusTower::SetBonus(float value) {
  kind_.set(TeamBonuses::Instance(), value);
  if (kind_.recalculate) kind_.recalculate();
}

}  // namespace drask
