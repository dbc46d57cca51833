#include "game/roster/TroopManager.h"

#include "game/core/GameManager.h"

namespace drask {

using namespace engine;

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

}  // namespace drask
