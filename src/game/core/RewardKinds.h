// What a reward can consist of. `Give`, in items/Reward.h, gives a reward to the player.
#pragma once

#include <cstdint>
#include <memory>

namespace drask {

struct ItemData;

enum class RewardKind : uint8_t {
  Mithril,
  Gem,
  MythicStone,
  JokerCard,
  DungeonTicket,
  BonusTicket,
  SweepTicket,
  RaidEnergy,
  GameSpeedDays,  // `amount`: days on which the game can run at up to 2.5x
  NormalBox,
  UniqueBox,
  LegendBox,
  WeaponBox,
  LegendWeaponBox,
  HeroCards,      // `which`: the hero
  Item,           // `which`: the item's class, -1 for a random weapon or accessory; `rareness`
  GuardianStone,  // `which`: its class; `rareness`
  SoulStone,      // `which`: 0 to 2 for the souls of the golems, 3 for the soul of the impling
  Soul            // `which`: as for SoulStone; has no effect if the player owns this soul
};

struct Reward {
  RewardKind kind = RewardKind::Mithril;
  int64_t amount = 1;
  int which = -1;
  int rareness = 0;
  // An item that is generated already, with its random bonuses; see `WithGeneratedItems`.
  std::shared_ptr<const ItemData> generatedItem = {};
  bool operator==(const Reward&) const = default;
};

}  // namespace drask
