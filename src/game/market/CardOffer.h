// The market's offer of one legendary hero's cards, in three steps of growing size. Whoever claims the daily
// reward finds a new one.
#pragma once

#include "game/core/ValueRecords.h"
#include "game/ui/Purchase.h"

namespace drask {

class CardOffer {
 public:
  static constexpr std::array purchaseStepCardNum{16, 30, 46};
  static constexpr int kFromDay = 500;

  void InitializeDPH();           // when the market opens for the first time
  void InitDirectPurchaseHero();  // draws a hero
  void Renew();                   // from the first step on
  int Hero() const;
  bool IsGrown() const;       // has all his stars, and needs no cards
  static bool AreAllGrown();  // nobody could be offered instead
  int Cards() const;          // of the next step; 0 when sold out
  bool IsSoldOut() const { return Cards() == 0; }
  Ration Terms() const;  // all steps of one hero are one gift
  void Buy() const;
};

}  // namespace drask
