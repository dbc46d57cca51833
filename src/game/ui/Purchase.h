// What is bought in the store. Every purchase asks one question, and the game saves once after its grant.
// The store takes no money, so it gives in measure: one gift a calendar day, of the player's choice, and none
// before the day of the game in which it is worth a few days of play.
#pragma once

#include <functional>
#include <string>

#include "game/core/SaveGame.h"

namespace drask {

struct Ration {
  std::string good;       // none: as often as the player likes
  int fromDay = 1;        // of the game
  bool hasSteps = false;  // who has begun with it may go on that day

  bool IsChosen() const;  // is the gift of today
  bool IsTaken() const;   // nothing more of it today, since this or another gift was chosen
  bool IsTooEarly() const;
  bool IsOpen() const { return !IsTooEarly() && !IsTaken(); }
  std::string Wait() const;  // until when, in the player's words; nothing for an open one
};

struct Product {
  std::string name;             // as the question says it
  std::function<void()> grant;  // hands everything over; saving is left to `Purchase`
  Ration ration{};
  void (*save)() = SaveGame;
};

void Purchase(Product product);
bool IsGiftChosen();  // today

// What the store asks for a product.
const std::string& StorePrice();

}  // namespace drask
