// What something costs, as a value: `Pay(Price{Currency::Gem, 25})` pays, or announces what is missing.
#pragma once

#include <cstdint>

namespace drask {

enum class Currency : uint8_t {
  Mithril,
  Gem,
  MythicStone,
  JokerCard,
  SweepTicket,
  RaidEnergy,
  DungeonTicket,  // the day's, else an extra one
  BonusTicket
};

struct Price {
  Currency currency = Currency::Mithril;
  int amount = 0;
  bool operator==(const Price&) const = default;
};

// How the interface answers a player who cannot pay.
enum class Missing : uint8_t {
  Silent,
  Toast,     // a message that disappears by itself
  Question,  // asks under the currency's name whether to go to the market
  Market     // … under the market's name
};

double BalanceOf(Currency currency);
bool CanPay(const Price& price, Missing answer = Missing::Silent);
bool Pay(const Price& price, Missing answer = Missing::Market);

const char* PictureOf(Currency currency);

}  // namespace drask
