// The player's orders to the units on the field, and lists of the soldiers and heroes by kind.
#pragma once

#include "engine/object/World.h"

namespace drask {

class TankerMoveController;

using UnitArray = std::vector<engine::Ref<engine::Object>>;

enum class TroopOrder { Stop, Go, Back };

class TroopOrders {
 public:
  static TroopOrders& Instance() { return engine::World::Value<TroopOrders>(); }

  bool isHold = false;  // while the troops hold their positions
  TroopOrder lastOrder = TroopOrder::Stop;
  float c = 0, c2 = 0;  // z and x of the middle of the units that the camera follows

  // Filled when a battle begins; the dead stay in them.
  UnitArray TankHeroes1;  // spearmen
  UnitArray TankHeroes2;  // shieldmen
  UnitArray TankHeroes3;  // cavalry
  UnitArray TankHeroes4;  // heroes on the field
  // TotalTankHeroes is unused.
  UnitArray TotalTankHeroes, ArcherTroop, MageTroop, CastleHeroes;
  UnitArray TempCastleHeroes;  // castle heroes who fight on the field of an away battle

  void UnitIndexing();      // fills the lists of all kinds, and forgets the last order
  void UnitIndexConquer();  // fills TankHeroes1 to 4
  void HeroIndexing();      // fills TankHeroes4

  bool HasTroops() const;  // whether there are units that can take orders

  void CommandTanker(TroopOrder value);
  void CommandHold();  // turns the hold order on or off
  // Gives the last order to a unit that joins later or was on hold. Only in conquests, raids, events and
  // sieges: there, a unit without an order stands still.
  void RepeatLastOrder(TankerMoveController& mover) const;
  // Called after a defeat at the castle, and after every battle elsewhere: revives the units on the wall and
  // the heroes on the field, and moves them to their positions.
  void CallResetPositionTroop();

 private:
  void ShowHold() const;
};

}  // namespace drask
