// Buys ten levels at once. Appears after quick single purchases, and hides itself when it isn't used for a
// while or has no price (see PriceFunction).
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/Price.h"

namespace drask {

constexpr int kLevelsAtOnce = 10;

class DespawnUpgradeBtn : public engine::Component {
 public:
  engine::Label* priceLabel = nullptr;

  bool IsShown() const { return object->IsActiveSelf(); }
  // Returns what ten levels cost now; this may change while the button shows, for example by a discount.
  // An empty result hides the button, for example near the highest level.
  using PriceFunction = std::function<std::optional<Price>()>;
  // Sets the price and what a press does; the caller shows the button.
  void SetOffer(PriceFunction priceFunction, std::function<void()> buy);
  Price CurrentPrice() const { return (priceFunction_ ? priceFunction_() : std::nullopt).value_or(Price()); }
  void ResetCounter() { counter = 0; }

  void OnFrame() override;
  void OnDisable() override { counter = 0; }

 private:
  void ShowPrice();

  PriceFunction priceFunction_;
  int shownAmount_ = -1;
  float counter = 0;  // seconds of game time since the last use
};

// Makes a button sell ten levels; its label shows the price. Hidden at first.
DespawnUpgradeBtn& MakeTenLevelButton(engine::Button& button);

}  // namespace drask
