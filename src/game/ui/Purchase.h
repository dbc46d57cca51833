// Purchases in the store. The store takes no money: its products are free, and the game's texts call them
// gifts. The player chooses one each calendar day; the valuable ones become available later in the game.
// Each purchase asks one question, and saves the game once after the goods are given.
#pragma once

#include <functional>
#include <string>

#include "game/core/SaveGame.h"

namespace drask {

// When the store gives a product.
struct ProductAvailability {
  std::string idInStore;  // empty: doesn't count as the product of the day
  int fromDay = 1;        // the first day of the game on which it is given
  // For CardOffer, which gives a hero's cards in three steps: all three can be taken on the same day.
  bool canBeTakenAgainToday = false;

  bool WasTakenToday() const;          // whether this is the product that the player chose today
  bool MustWaitUntilTomorrow() const;  // not available today, because this or another product was chosen
  bool IsTooEarly() const;
  bool IsAvailableNow() const { return !IsTooEarly() && !MustWaitUntilTomorrow(); }
  std::string WaitText() const;  // when it becomes available, as text; empty if it is available
};

struct Product {
  std::string name;             // as shown in the question
  std::function<void()> grant;  // gives the goods; `OfferFreeStoreProduct` saves afterwards
  ProductAvailability availability{};
  void (*save)() = SaveGame;
};

void OfferFreeStoreProduct(Product product);
bool HasPurchasedInStoreToday();  // always false unless Store::allowsOnlyOneProductADay is set

// The price of every store product, as text. The desktop store sets no price, so this is "Free" in the
// player's language.
const std::string& PriceTextOfStoreProducts();

}  // namespace drask
