// Levels of the castle, of the troop on its walls and of the troop before its gate, bought with mithril. Two
// quick presses bring up a button for ten levels at once.
#pragma once

#include "engine/animation/Animator.h"
#include "game/core/Price.h"

namespace drask {

struct UpgradeTrack;
enum class Track : uint8_t { Castle, Wall, Field };

class TroopUpgrades {
 public:
  static TroopUpgrades& Instance();

  int CastleLvLimit = 3000, CastleTroopLvLimit = 3000,
      FrontTroopLvLimit = 3000;  // the last looks come at 2500
  int CastleUpgradeCount = 0, CastleTroopUpgradeCount = 0, FrontTroopUpgradeCount = 0;  // quick presses

  static constexpr int kBatch = 10;  // levels at once

  Price NextPrice(Track track, int levels = 1) const;
  bool IsForSale(Track track, int levels = 1) const;  // nothing but the price is missing
  void UpgradeCostInit();                             // writes the three prices
  void CastleUpgrade(int amount = 1);
  void CastleTroopUpgrade(int amount = 1);
  void FrontTroopUpgrade(int amount = 1);

 private:
  void Raise(const UpgradeTrack& track, int amount);
  int LimitOf(const UpgradeTrack& track, int levels) const;
  void ShowPrices(const UpgradeTrack& track);
};

// The price of a level from the one before it: the base times the new level, less what the saving stat takes
// off.
int UpgradePrice(int level, int base, int savingLevel);

}  // namespace drask
