// Levels of the castle, of the troop on its walls and of the troop in front of its gate, bought with mithril.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Signal.h"
#include "game/core/Price.h"

namespace drask {

enum class UpgradeTarget : uint8_t { Castle, CastleTroop, FrontTroop };

class TroopUpgrades {
 public:
  static TroopUpgrades& Instance() { return engine::World::Value<TroopUpgrades>(); }

  // The highest levels. Above about 2500, a new level doesn't change how the castle or a troop looks.
  int CastleLvLimit = 3000, CastleTroopLvLimit = 3000, FrontTroopLvLimit = 3000;
  // Levels bought one by one in quick succession.
  int CastleUpgradeCount = 0, CastleTroopUpgradeCount = 0, FrontTroopUpgradeCount = 0;

  // After two quick purchases of one level, a button appears that buys this many levels at once.
  static constexpr int kBatchLevels = 10;

  static int LevelOf(UpgradeTarget target);
  Price NextPrice(UpgradeTarget target, int levels = 1) const;
  // Whether the highest level allows this purchase. For troops, that level is one lower if several levels are
  // bought at once.
  bool IsWithinLimit(UpgradeTarget target, int levels) const;
  bool IsForSale(UpgradeTarget target, int levels = 1) const;  // true even if the player lacks the mithril
  void Upgrade(UpgradeTarget target, int levels = 1);
  void CastleUpgrade(int amount = 1) { Upgrade(UpgradeTarget::Castle, amount); }
  void CastleTroopUpgrade(int amount = 1) { Upgrade(UpgradeTarget::CastleTroop, amount); }
  void FrontTroopUpgrade(int amount = 1) { Upgrade(UpgradeTarget::FrontTroop, amount); }
  void UpgradeCostInit();  // refreshes the levels and prices on screen

  // Called at the second purchase in quick succession, and at each one after it.
  engine::Signal<UpgradeTarget> onRepeatedPurchase;
};

// The price of the step from `level` to the next one: the base price times the new level, less the discount
// that the player's stat points give.
int UpgradePrice(int level, int basePrice, int discountLevel);

}  // namespace drask
