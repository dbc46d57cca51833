// What the town's buildings sell: training for the troops, better arrows, and mana for the castle, paid in
// gems; faster miners and a larger vault, paid in mithril; more miners and an unlimited vault, which are free
// products of the store. One more option, `Harvest`, pays out the mithril in the vault. Each option opens at
// a level of its building.
#pragma once

#include "game/core/Price.h"
#include "game/stats/GemUpgradeLevels.h"
#include "game/text/TextRef.h"
#include "game/ui/Purchase.h"

namespace drask {

struct BuildingOption {
  // In this order: paid in gems; from MinerSpeed on, paid in mithril; Harvest, which costs nothing; from
  // HireMithrilMiner on, free products of the store.
  enum class Kind : uint8_t {
    Training,
    ManaCapacity,
    ManaRecovery,
    BetterArrows,
    MinerSpeed,
    Storage,
    Harvest,
    HireMithrilMiner,
    HireGemMiner,
    AutoHarvest  // the unlimited vault
  };

  int building;
  int opensAt;  // the level of the building that opens this option
  Kind kind;
  int maxLevel;
  const char* picture;
  TextRef name{};
  int GemUpgradeLevels::*level = nullptr;  // null if the level is stored elsewhere
  const char* eventName = "";              // of its purchase in the analytics

  bool IsOpen() const;
  int Level() const;  // 0 before the first purchase; Storage, MinerSpeed and HireMithrilMiner start at 1
  int NextLevelPrice() const;
  bool CostsGems() const { return kind < Kind::MinerSpeed; }
  drask::Price CurrentPrice() const;
  bool IsStoreProduct() const { return kind >= Kind::HireMithrilMiner; }
  ProductAvailability StoreAvailability() const;  // when the store gives this option
  std::string PriceOrWaitText() const;
  std::string Description() const;
  std::string StatusText() const;  // the second line: the option's level or effect
  void Buy() const;

 private:
  int& StoredLevel() const;
  void BuyInStore() const;
  void ApplyPurchase() const;
};

std::span<const BuildingOption> OptionsOf(int building);  // empty for smith, market and tower shop

}  // namespace drask
