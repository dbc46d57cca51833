// For statues and town guards: shows the button for ten levels after three single purchases, each within two
// seconds of the previous one. For other upgrades, such a button appears after two purchases.
#pragma once

#include "engine/object/Show.h"
#include "engine/object/World.h"
#include "game/ui/DespawnUpgradeBtn.h"

namespace drask {

struct TenLevelsOffer {
  DespawnUpgradeBtn* button = nullptr;  // set by the builder

  void ShowAfterQuickPurchases(DespawnUpgradeBtn::PriceFunction priceOfTen, std::function<void()> buyTen) {
    constexpr double kQuickSeconds = 2;
    const double now = engine::World::Current().clock.now;
    quickPurchases = now - lastPurchaseTime <= kQuickSeconds ? quickPurchases + 1 : 1;
    lastPurchaseTime = now;
    engine::Show(button, quickPurchases >= 3);
    button->SetOffer(std::move(priceOfTen), std::move(buyTen));
  }
  // Keeps the button on screen after a purchase of ten levels, with the next ten.
  void OfferTenAgain(DespawnUpgradeBtn::PriceFunction priceOfTen, std::function<void()> buyTen) const {
    button->ResetCounter();
    button->SetOffer(std::move(priceOfTen), std::move(buyTen));
  }

 private:
  int quickPurchases = 0;
  double lastPurchaseTime = -10;
};

}  // namespace drask
