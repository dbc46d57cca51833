#include "game/roster/TroopManager.h"

#include "game/battle/defenders/CombatPower.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/units/FieldUnits.h"
#include "game/castle/CastleManager.h"
#include "game/core/GameSignals.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/roster/CastleDeck.h"
#include "game/stats/PlayerStats.h"
#include "game/troops/CastleTroop.h"

namespace drask {

using namespace engine;

namespace {

// The player has spent stat points or taken them back: recalculates the parts that this affects, given as
// bits of PlayerStat::AffectedPart.
void ApplyStatLevel(int affectedParts) {
  if (affectedParts & PlayerStat::Castle) {
    CastleManager::Instance()->calculateCastleStat();
    CastleManager::Instance()->RegenerateHpMp();
  }
  if (affectedParts & PlayerStat::Army) CastleDeck::Instance().UpdateArmyStat();
  if (affectedParts & PlayerStat::PowerRating) CombatPower::Instance().PostCalCombatPowFTroop();
}

}  // namespace

void TroopManager::OnCreate() {
  GameSignals::Instance().statLevelsChanged.Add(object, ApplyStatLevel);
  Roster& roster = Roster::Instance();
  roster.onHeroChanged.Add(object, [](int) { GameSignals::Instance().heroesChanged.Call(); });
  roster.onTowerChanged.Add(object, [](int) { GameSignals::Instance().towersChanged.Call(); });
  roster.onSoulChanged.Add(object, [](int) { GameSignals::Instance().soulsChanged.Call(); });
}

void TroopManager::OnStart() {
  Roster::Instance().CheckPlaceIdx();
  Roster::Instance().CalSevenStarHeroes();
  CastleDeck& deck = CastleDeck::Instance();
  deck.InitHeroes();
  FieldUnits::Instance().ToggleHeroesScript(false);
  CastleTroop::Instance().New2SetSavedCastleTroop(PlayerProgress::Instance().castleTroopLevel);
  deck.SetEarnedSoulTroop();
  deck.InitTowers();
  TroopOrders::Instance().UnitIndexing();
  FieldUnits::Instance().OffHpBar();
}

}  // namespace drask
