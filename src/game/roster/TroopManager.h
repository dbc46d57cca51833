// The player's army: who is owned, who stands in which deck, and everyone on the field for the castle. Each
// room stands on the ones before it:
//
//   Roster, Formations   the records; where everyone stands
//   FieldUnits           the units on the field
//   FrontTroop           soldiers before the gate        (game/troops)
//   CastleTroop          archers and mages on the walls  (game/troops)
//   CastleDeck           the chosen heroes, towers and souls
//   SideParties          parties of the dungeons and the town
//   Arrangement          who stands on which slot
//   LevelUps             levels for mithril
#pragma once

#include "game/roster/LevelUps.h"

namespace drask {

class TroopManager : public engine::Component, public LevelUps {
 public:
  static TroopManager* Instance() { return engine::World::Single<TroopManager>("TroopManager"); }

  void OnCreate() override;
  // The interface builds the front troop itself, once it stands.
  void OnStart() override;
};

inline TroopManager& Troops() { return *TroopManager::Instance(); }  // missing while the game ends

}  // namespace drask
