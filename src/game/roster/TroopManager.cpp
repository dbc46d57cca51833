#include "game/roster/TroopManager.h"

#include "game/core/GameManager.h"
#include "game/core/News.h"

namespace drask {

using namespace engine;

void TroopManager::OnCreate() {
  onHeroChanged.Add(object, [](int) { News::Instance().heroes.Call(); });
  onTowerChanged.Add(object, [](int) { News::Instance().towers.Call(); });
  onSoulChanged.Add(object, [](int) { News::Instance().souls.Call(); });
}

void TroopManager::OnStart() {
  GameManager& game = *GameManager::Instance();
  CheckPlaceIdx();
  CalSevenStarHeroes();
  InitHeroes();
  ToggleHeroesScript(false);
  New2SetSavedCastleTroop(game.castleTroopLevel);
  SetEarnedSoulTroop();
  InitTowers();
  game.UnitIndexing();
  OffHpBar();
}

// The rooms' own doors.
Roster& Roster::Instance() { return *TroopManager::Instance(); }
FieldUnits& FieldUnits::Instance() { return *TroopManager::Instance(); }
FrontTroop& FrontTroop::Instance() { return *TroopManager::Instance(); }
CastleTroop& CastleTroop::Instance() { return *TroopManager::Instance(); }
CastleDeck& CastleDeck::Instance() { return *TroopManager::Instance(); }
SideParties& SideParties::Instance() { return *TroopManager::Instance(); }
Placement& Placement::Instance() { return *TroopManager::Instance(); }
LevelUps& LevelUps::Instance() { return *TroopManager::Instance(); }

}  // namespace drask
