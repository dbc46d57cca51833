// The player's orders to everyone who fights before the castle, and the units on the field by kind.
#pragma once

#include "engine/object/World.h"

namespace drask {

class TankerMoveController;

using UnitArray = std::vector<engine::Ref<engine::Object>>;

class TroopOrders {
 public:
  static TroopOrders& Instance() { return engine::World::Value<TroopOrders>(); }

  int isHold = 0;       // 1 while the troops hold their positions
  int lastOrder = 0;    // as given to CommandTanker
  float c = 0, c2 = 0;  // the middle of the party that the stick steers: its depth and its x

  // Filled when a battle begins; soldiers who fall stay in them.
  UnitArray TankHeroes1;  // spearmen
  UnitArray TankHeroes2;  // shieldmen
  UnitArray TankHeroes3;  // cavalry
  UnitArray TankHeroes4;  // heroes on the field
  UnitArray TotalTankHeroes, ArcherTroop, MageTroop, CastleHeroes;
  UnitArray TempCastleHeroes;  // castle heroes who fight on the field of an away battle

  void UnitIndexing();
  void UnitIndexConquer();
  void HeroIndexing();

  bool IsAnyoneThere() const;  // to obey

  void CommandTanker(int value);  // 0 stop, 1 advance, 2 retreat
  void CommandHold();             // switches the hold order
  // The order that holds, to who comes later or was held: away from home nobody else sends him on.
  void Tell(TankerMoveController& mover) const;
  void CallResetPositionTroop();  // after a defeat: everyone stands where he belongs

 private:
  void ShowHold() const;
};

}  // namespace drask
