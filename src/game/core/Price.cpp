#include "game/core/Price.h"

#include "game/core/News.h"
#include "game/core/Wallet.h"

namespace drask {
namespace {

struct CurrencyRow {
  bool (*covers)(const Wallet& wallet, int amount);
  bool (Wallet::*use)(int amount);
  const char* picture;
};

// By currency.
constexpr CurrencyRow kCurrencies[] = {
    {[](const Wallet& wallet, int amount) { return wallet.mithril >= static_cast<float>(amount); },
     &Wallet::UseMithril, "crystal-shine"},
    {[](const Wallet& wallet, int amount) { return wallet.gem >= amount; }, &Wallet::UseGem, "cut-diamond"},
    {[](const Wallet& wallet, int amount) { return wallet.MythicStoneNum >= amount; }, &Wallet::UseMS,
     "rune-stone"},
    {[](const Wallet& wallet, int amount) { return wallet.heroJokerCard >= amount; }, &Wallet::UseJc,
     "card-joker"},
    {[](const Wallet& wallet, int amount) { return wallet.sweepTicket >= amount; }, &Wallet::UseSweepTicket,
     "ticket"},
};

const CurrencyRow& RowOf(Currency currency) { return kCurrencies[static_cast<size_t>(currency)]; }

}  // namespace

bool CanPay(const Price& price, Missing answer) {
  if (RowOf(price.currency).covers(Wallet::Instance(), price.amount)) return true;
  News::Instance().missing.Call(price, answer);
  return false;
}

bool Pay(const Price& price, Missing answer) {
  return CanPay(price, answer) && (Wallet::Instance().*RowOf(price.currency).use)(price.amount);
}

const char* PictureOf(Currency currency) { return RowOf(currency).picture; }

}  // namespace drask
