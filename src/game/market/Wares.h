// Everything that the market sells, one row each: what it is called, what it holds, what it costs. Packages
// and currencies come from the store, boxes and tickets are paid in gems.
#pragma once

#include "game/core/Price.h"
#include "game/core/Unlocks.h"
#include "game/items/Reward.h"
#include "game/text/Lang.h"
#include "game/ui/Purchase.h"

namespace drask {

enum class MarketTab : uint8_t { Packages, Currencies, Stones, Boxes };
constexpr int kMarketTabs = 4;

// What other screens sell too. Everything else is only in the market.
enum class ProductId : uint8_t { Market, JokerPack0, QuestPass };

struct Ware {
  using Text = std::function<std::string(const Lang&)>;

  MarketTab tab;
  Text name;
  engine::Picture picture;  // none: of what is drawn, which is known before
  std::vector<Reward> goods{};
  std::function<std::vector<Reward>()> drawn{};  // known at the purchase only
  Text about{};                                  // what the goods don't tell
  std::function<void()> also{};                  // at the purchase, besides the goods
  std::function<bool()> isSoldOut{};
  bool leavesShelf = false;  // once sold out; else it stays with a mark
  int gems = 0;              // 0 for the store
  int fromDay = 1;           // the store hands it out from this day of the game on
  ProductId id = ProductId::Market;
  Feature use = Feature::Always;  // what else it is good for, besides its goods
};

std::span<const Ware> Wares();

// With its amount where the player counts it: "Gem x 550", "3 days of Accelerator".
std::string FullNameOf(const Ware& ware);
bool IsSoldOut(const Ware& ware);
Ration RationOf(const Ware& ware);
const Ware& ProductOf(ProductId id);
bool IsOnShelf(const Ware& ware);  // what opens far in the future, or is for a mode to come, isn't shown
bool Brings(const Ware& ware, Currency currency);
bool IsFree(Currency currency);     // the store gives some of it now
bool IsOffered(Currency currency);  // … or says when it will
bool IsAnyFree(MarketTab tab);      // the store has something for the player now

// Asks, takes the price, hands over, saves, and shows what was bought.
void Buy(const Ware& ware);
inline void BuyProduct(ProductId id) { Buy(ProductOf(id)); }

}  // namespace drask
