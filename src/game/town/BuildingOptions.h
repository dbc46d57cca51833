// What the town's buildings sell once they stand: training for the troops and mana for the castle, paid in
// gems; faster miners and a larger vault, paid in mithril; more miners and a vault without limits from the
// store; and the vault hands out what it has put aside. A building's level opens its options one by one.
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
    Miners,
    Storage,
    Harvest,
    Hire,
    HireForGems,
    AutoHarvest
  };

  int building;
  int opensAt;  // the building's level
  Kind kind;
  int mostLevels;
  const char* picture;
  Words name{};
  int GuildLevels::*level = nullptr;  // where the levels are not the troops' or the mine's own
  const char* event = "";             // its name in the analytics

  bool IsOpen() const;
  int Level() const;  // counts purchases
  int Price() const;  // of the next level
  bool PaysGems() const { return kind < Kind::Miners; }
  drask::Price Asked() const;
  bool IsInStore() const { return kind >= Kind::Hire; }
  Ration StoreRation() const;  // of what is there
  std::string PriceText() const;
  std::string Description() const;
  std::string Standing() const;  // the line below: its level, or what the next step is worth
  void Buy() const;

 private:
  int& Bought() const;
  void BuyInStore() const;
  void Settle() const;
};

std::span<const BuildingOption> OptionsOf(int building);  // none where nothing is for sale yet

}  // namespace drask
