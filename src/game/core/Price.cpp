#include "game/core/Price.h"

#include "game/core/GameSignals.h"
#include "game/core/Wallet.h"

namespace drask {
namespace {

struct CurrencyRow {
  double (*balance)(const Wallet& wallet);
  bool (Wallet::*use)(int amount);
  const char* picture;
};

// In the order of Currency.
constexpr CurrencyRow kCurrencies[] = {
    {[](const Wallet& wallet) -> double { return wallet.mithril; }, &Wallet::UseMithril, "crystal-shine"},
    {[](const Wallet& wallet) -> double { return wallet.gem; }, &Wallet::UseGem, "cut-diamond"},
    {[](const Wallet& wallet) -> double { return wallet.MythicStoneNum; }, &Wallet::UseMS, "rune-stone"},
    {[](const Wallet& wallet) -> double { return wallet.heroJokerCard; }, &Wallet::UseJc, "card-joker"},
    {[](const Wallet& wallet) -> double { return wallet.sweepTicket; }, &Wallet::UseSweepTicket, "ticket"},
    {[](const Wallet& wallet) -> double { return wallet.GetEnergy(); }, &Wallet::UseEnergy, "lightning-trio"},
    // A price is never split between the two balances.
    {[](const Wallet& wallet) -> double { return std::max(wallet.dungeonTicket, wallet.dungeonTicketExtra); },
     &Wallet::UseTicket, "ticket"},
    {[](const Wallet& wallet) -> double { return wallet.bonusDungeonTicket; }, &Wallet::UseBonusTicket,
     "ticket"},
};

const CurrencyRow& RowOf(Currency currency) { return kCurrencies[static_cast<size_t>(currency)]; }

}  // namespace

double BalanceOf(Currency currency) { return RowOf(currency).balance(Wallet::Instance()); }

bool CanPay(const Price& price, ShortageNotice notice) {
  if (BalanceOf(price.currency) >= price.amount) return true;
  GameSignals::Instance().cannotPay.Call(price, notice);
  return false;
}

bool Pay(const Price& price, ShortageNotice notice) {
  return CanPay(price, notice) && (Wallet::Instance().*RowOf(price.currency).use)(price.amount);
}

const char* PictureOf(Currency currency) { return RowOf(currency).picture; }

}  // namespace drask
