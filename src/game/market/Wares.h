// Everything that the market sells, except the hero cards of CardOffer, one row each: name, contents, price.
// The wares of the tab "Boxes" are paid in gems. All others come free from the store, the purchase service
// that other panels use, too: it gives only one product a calendar day in all (see Purchase.h).
#pragma once

#include "game/core/Price.h"
#include "game/core/Unlocks.h"
#include "game/items/Reward.h"
#include "game/text/Lang.h"
#include "game/ui/Purchase.h"

namespace drask {

enum class MarketTab : uint8_t { Packages, Currencies, Stones, Boxes };
constexpr int kMarketTabs = 4;

// Ids of the products that other panels sell, too. All other wares have `None`.
enum class ProductId : uint8_t { None, JokerPack0, QuestPass };

struct Ware {
  using Text = std::function<std::string(const Lang&)>;

  MarketTab tab;
  Text name;
  engine::Picture picture;  // if empty, the picture of the random stone that is on offer
  std::vector<Reward> goods{};
  // Added to `goods`. Determined only when called, for example at random.
  std::function<std::vector<Reward>()> dynamicGoods{};
  Text description{};                  // text for what the goods don't show
  std::function<void()> onPurchase{};  // runs after the goods are given
  std::function<bool()> isSoldOut{};
  bool hidesWhenSoldOut = false;  // otherwise it stays in the list, marked as sold out
  int gems = 0;                   // the price; 0 for a free product of the store
  int fromDay = 1;                // the first day of the castle's defense on which the store gives it
  ProductId id = ProductId::None;
  Feature feature = Feature::Always;  // hidden until this feature opens
};

std::span<const Ware> Wares();

// The name with the amount: "Gem x 550", "3 days of Accelerator".
std::string FullNameOf(const Ware& ware);
bool IsSoldOut(const Ware& ware);
ProductAvailability AvailabilityOf(const Ware& ware);
const Ware& ProductOf(ProductId id);
// False if the ware belongs to a feature that isn't open yet, is hidden because it is sold out, or is
// available only much later and isn't the next one of its tab.
bool IsListed(const Ware& ware);
bool Contains(const Ware& ware, Currency currency);
bool IsFreeToday(Currency currency);          // the player can take some of it for free now
bool ShouldSuggestMarket(Currency currency);  // whether the message "not enough" offers to open the market
bool HasFreeProduct(MarketTab tab);           // the player can take a ware of this tab for free now

// A ware that costs gems is sold at once; a free one, only after the player has confirmed a question. Gives
// the goods, saves, and shows them.
void Buy(const Ware& ware);
inline void BuyProduct(ProductId id) { Buy(ProductOf(id)); }

}  // namespace drask
