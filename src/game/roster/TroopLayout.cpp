#include "game/roster/TroopLayout.h"

#include "game/battle/Battles.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/units/FieldUnits.h"
#include "game/core/Formations.h"
#include "game/core/PlayerProgress.h"
#include "game/core/UnitNames.h"
#include "game/roster/CastleDeck.h"
#include "game/troops/FrontTroop.h"
#include "game/ui/PowerDisplay.h"

namespace drask {

using namespace engine;

namespace {

UnitArray UnitsWithTag(const Tag& tag) {
  const std::vector<Object*> units = World::Current().FindByTag(tag);
  return {units.begin(), units.end()};
}

}  // namespace

void TroopLayout::InitFrontTroop() {
  TroopOrders& orders = TroopOrders::Instance();
  FrontTroop::Instance().SetSavedFrontTroop2(PlayerProgress::Instance().frontTroopLevel);
  orders.TankHeroes1 = UnitsWithTag(UnitNames::TAG_SPEARMAN);
  orders.TankHeroes2 = UnitsWithTag(UnitNames::TAG_SHIELDMAN);
  orders.TankHeroes3 = UnitsWithTag(UnitNames::TAG_CAVALRY);
  // The display of the army's power slides in.
  if (Animator* power = PowerDisplay::Instance().Pow) power->SetBool("isDisappear", false);
}

void TroopLayout::convertingFrontTroops() {
  Formations& formations = Formations::Instance();
  FieldUnits& fieldUnits = FieldUnits::Instance();
  if (Battles::Instance().field().hasSoldiers)
    FrontTroop::Instance().SetSavedFrontTroop2(PlayerProgress::Instance().frontTroopLevel);
  convertingFrontTroopsHeroOnly();
  if (formations.frontTroopCase == kAwayFromCastle) Hide(fieldUnits.TowerContainer);
  if (formations.frontTroopCase != kAtCastle) return;
  Show(fieldUnits.TowerContainer);
  CastleDeck::Instance().ResetTowers();
}

void TroopLayout::convertingFrontTroopsHeroOnly() {
  CastleDeck::Instance().ResetSoulTroop();
  CastleDeck::Instance().ResetHeroes();
}

}  // namespace drask
