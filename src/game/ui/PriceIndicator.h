// Shows whether the player can pay: a price that is too high turns red on a grey background. The background
// is also grey while `isAllowed` returns false.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/Price.h"

namespace drask {

class PriceIndicator : public engine::Component {
 public:
  PriceIndicator(engine::Label& amount, std::function<Price()> price, engine::Image* background = nullptr)
      : amount_(amount), background_(background), price_(std::move(price)) {}

  std::function<bool()> isAllowed;  // if empty, always allowed

  void OnCreate() override;
  void OnEnable() override { Show(CurrentState()); }
  void OnFrame() override;

 private:
  struct State {
    bool canPay = true, isAllowed = true;
    bool operator==(const State&) const = default;
  };
  State CurrentState() const { return {CanPay(price_()), !isAllowed || isAllowed()}; }
  void Show(State state);

  engine::Label& amount_;
  engine::Image* background_;
  std::function<Price()> price_;
  engine::Colour payableColour_;
  engine::BoxStyle payableBox_;
  State shownState_;
};

// Adds a PriceIndicator to a button. The price is shown by the button's caption, or by the label `amount`.
PriceIndicator& GreyUnlessPayable(engine::Button& button, std::function<Price()> price);
PriceIndicator& GreyUnlessPayable(engine::Button& button, engine::Label& amount,
                                  std::function<Price()> price);
// The same for a button without a price.
void GreyUnlessAllowed(engine::Button& button, std::function<bool()> isAllowed);

}  // namespace drask
