// The market's offer of one legendary hero's cards, in three steps of growing size. Each claim of the daily
// reward brings a new offer. This class has no data of its own: the offer is stored in BoxManager.
#pragma once

#include "game/core/ValueRecords.h"
#include "game/ui/Purchase.h"

namespace drask {

class CardOffer {
 public:
  static constexpr std::array purchaseStepCardNum{16, 30, 46};
  static constexpr int kFromDay = 500;  // the first day of the castle's defense on which it is available

  void InitializeDPH();           // makes the first offer (DPH: direct purchase of a hero)
  void InitDirectPurchaseHero();  // picks a random hero
  void Renew();                   // makes a new offer, which begins with the first step
  int Hero() const;
  bool HasAllStars() const;       // the hero needs no more cards
  static bool HasNoCandidates();  // no legendary hero needs cards
  int Cards() const;              // of the next step; 0 when sold out
  bool IsSoldOut() const { return Cards() == 0; }
  // The store takes no money, but gives only one product a day. All steps of one hero count as one product.
  ProductAvailability Availability() const;
  void Buy() const;
};

}  // namespace drask
