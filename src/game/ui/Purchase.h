// Purchases in the store. Each asks one question, and saves the game once after the goods are given. The
// store takes no money, so it limits its gifts: the player chooses one each calendar day, and the valuable
// ones are not available on the first days of the game.
#pragma once

#include <functional>
#include <string>

#include "game/core/SaveGame.h"

namespace drask {

struct GiftLimit {
  std::string good;       // identifies the gift; empty: not limited
  int fromDay = 1;        // the first day of the game on which it is given
  bool hasSteps = false;  // has several parts, all available on the day of the first

  bool IsChosen() const;  // it is today's gift
  bool IsTaken() const;   // not available today: this or another gift was chosen
  bool IsTooEarly() const;
  bool IsOpen() const { return !IsTooEarly() && !IsTaken(); }
  std::string WaitText() const;  // when it becomes available, as text; empty if it is available
};

struct Product {
  std::string name;             // as shown in the question
  std::function<void()> grant;  // gives the goods; `Purchase` saves afterwards
  GiftLimit giftLimit{};
  void (*save)() = SaveGame;
};

void Purchase(Product product);
bool IsGiftChosen();  // today

// The price of a product in the store, as text.
const std::string& StorePrice();

}  // namespace drask
