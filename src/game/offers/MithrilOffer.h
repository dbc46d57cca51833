// An offer after a lost battle, from day 500 on and at most once in 50 days: two discounted packs of mithril.
// Like all products of the store they cost no money. The player can take only one product each calendar day:
// one of these packs, or something else in the store.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class MithrilOffer {
 public:
  static MithrilOffer& Instance() { return engine::World::Value<MithrilOffer>(); }

  // Called after a lost battle. Shows the offer if it is due, as soon as no panel is open.
  void MithDiscountEventDelay();
  void BuyMithrilPromoComplete(int index);  // gives the player the mithril of the purchased pack

  // The small pack holds this much mithril times the current day; the large pack four times as much.
  int DiscountMithrilTerm = 2400;
  // The first day on which the offer may show again. A value below 500 turns the offer off.
  int lastMithPromoDay = 500;
  bool isMithrilPromoSet = false;  // the buttons have their actions

  engine::Ref<engine::Object> MithrilEvent;
  engine::Ref<engine::Label> meTitle, mePromoCopy, meCloseText, meAmount1, meAmount2, meDiscount1,
      meDiscount2, meDiscountValue1, meDiscountValue2, mePrice1, mePrice2, mePriceOriginal1, mePriceOriginal2;
  engine::Ref<engine::Button> mePurchaseBtn1, mePurchaseBtn2, meCloseBtn;

 private:
  bool IsDue() const;
  engine::Routine MithDiscountEvent();
  int64_t PackSize(int index) const;

  engine::RoutineHandle offerRoutine_;
};

}  // namespace drask
