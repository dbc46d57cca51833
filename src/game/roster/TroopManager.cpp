#include "game/roster/TroopManager.h"

#include "game/battle/defenders/CombatPower.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/castle/CastleManager.h"
#include "game/core/Levels.h"
#include "game/core/News.h"
#include "game/stats/AccountStats.h"

namespace drask {

using namespace engine;

namespace {

// What a level for stat points changes at once.
void Answer(int reach) {
  if (reach & AccountStat::Castle) {
    CastleManager::Instance()->calculateCastleStat();
    CastleManager::Instance()->RegenerateHpMp();
  }
  if (reach & AccountStat::Army) CastleDeck::Instance().UpdateArmyStat();
  if (reach & AccountStat::Power) CombatPower::Instance().PostCalCombatPowFTroop();
}

}  // namespace

void TroopManager::OnCreate() {
  News::Instance().statLevels.Add(object, Answer);
  onHeroChanged.Add(object, [](int) { News::Instance().heroes.Call(); });
  onTowerChanged.Add(object, [](int) { News::Instance().towers.Call(); });
  onSoulChanged.Add(object, [](int) { News::Instance().souls.Call(); });
}

void TroopManager::OnStart() {
  CheckPlaceIdx();
  CalSevenStarHeroes();
  InitHeroes();
  ToggleHeroesScript(false);
  New2SetSavedCastleTroop(Levels::Instance().castleTroopLevel);
  SetEarnedSoulTroop();
  InitTowers();
  TroopOrders::Instance().UnitIndexing();
  OffHpBar();
}

// `Instance()` of the base classes.
Formations& Formations::Instance() { return *TroopManager::Instance(); }
Roster& Roster::Instance() { return *TroopManager::Instance(); }
FieldUnits& FieldUnits::Instance() { return *TroopManager::Instance(); }
FrontTroop& FrontTroop::Instance() { return *TroopManager::Instance(); }
CastleTroop& CastleTroop::Instance() { return *TroopManager::Instance(); }
CastleDeck& CastleDeck::Instance() { return *TroopManager::Instance(); }
SideParties& SideParties::Instance() { return *TroopManager::Instance(); }
Arrangement& Arrangement::Instance() { return *TroopManager::Instance(); }
LevelUps& LevelUps::Instance() { return *TroopManager::Instance(); }

}  // namespace drask
