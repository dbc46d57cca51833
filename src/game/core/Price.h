// What something costs: `Pay(Price{Currency::Gem, 25})` pays, or announces what is missing.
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
  DungeonTicket,  // daily tickets are used first, then extra tickets
  BonusTicket
};

struct Price {
  Currency currency = Currency::Mithril;
  int amount = 0;
  bool operator==(const Price&) const = default;
};

// How the interface answers a player who cannot pay.
enum class ShortageNotice : uint8_t {
  Silent,
  Toast,            // a message that disappears by itself
  Question,         // asks whether to go to the market; its title says what is missing
  MarketSuggestion  // the same question, titled with the market's name
};

double BalanceOf(Currency currency);
bool CanPay(const Price& price, ShortageNotice notice = ShortageNotice::Silent);
bool Pay(const Price& price, ShortageNotice notice = ShortageNotice::MarketSuggestion);

const char* PictureOf(Currency currency);

}  // namespace drask
