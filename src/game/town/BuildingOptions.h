// What the town's buildings sell: training for the troops and mana for the castle, paid in gems; faster
// miners and a larger vault, paid in mithril; more miners and an unlimited vault, from the store. The vault's
// option pays out its mithril. Each option opens at a level of its building.
#pragma once

#include "game/core/Price.h"
#include "game/stats/GuildLevels.h"
#include "game/text/Words.h"
#include "game/ui/Purchase.h"

namespace drask {

struct BuildingOption {
  enum class Kind : uint8_t {
    Training,
    ManaCapacity,
    ManaRecovery,
    Arrows,
    MinerSpeed,
    Storage,
    Harvest,
    Hire,
    HireGemMiner,
    AutoHarvest
  };

  int building;
  int opensAt;  // the building's level
  Kind kind;
  int maxLevel;
  const char* picture;
  Words name{};
  int GuildLevels::*level = nullptr;  // null if the level is stored elsewhere
  const char* event = "";             // its name in the analytics

  bool IsOpen() const;
  int Level() const;  // counts purchases
  int Price() const;  // of the next level
  bool PaysGems() const { return kind < Kind::MinerSpeed; }
  drask::Price CurrentPrice() const;
  bool IsInStore() const { return kind >= Kind::Hire; }
  GiftLimit StoreGiftLimit() const;  // when the store gives it
  std::string PriceText() const;
  std::string Description() const;
  std::string StatusText() const;  // the second line: its level or its effect
  void Buy() const;

 private:
  int& StoredLevel() const;
  void BuyInStore() const;
  void ApplyPurchase() const;
};

std::span<const BuildingOption> OptionsOf(int building);  // empty for a building that sells nothing

}  // namespace drask
