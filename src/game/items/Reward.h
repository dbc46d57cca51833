// What the player is given, as a value: battles, boxes, quests, packages and advertisements all pay through
// `Grant`, which hands the goods over and saves at once.
#pragma once

#include <cstdint>
#include <span>
#include <string>

#include "engine/look/Paint.h"

namespace drask {

enum class Good : uint8_t {
  Mithril,
  Gem,
  MythicStone,
  JokerCard,
  DungeonTicket,
  BonusTicket,
  SweepTicket,
  RaidEnergy,
  GameSpeedDays,
  NormalBox,
  UniqueBox,
  LegendBox,
  WeaponBox,
  LegendWeaponBox,
  HeroCards,      // `which`: the hero
  Item,           // `which`: the item's class; `rareness`
  GuardianStone,  // `which`: its class; `rareness`
  SoulStone       // `which`: the soul
};

struct Reward {
  Good good = Good::Mithril;
  int64_t amount = 1;
  int which = -1;
  int rareness = 0;
  bool operator==(const Reward&) const = default;
};

void Give(std::span<const Reward> rewards);   // for who pays out more and saves at its end
void Grant(std::span<const Reward> rewards);  // gives and saves
inline void Give(const Reward& reward) { Give(std::span(&reward, 1)); }
inline void Grant(const Reward& reward) { Grant(std::span(&reward, 1)); }

std::string NameOf(const Reward& reward);
engine::Picture PictureOf(const Reward& reward);
engine::Colour HueOf(const Reward& reward);  // in which it is known

}  // namespace drask
