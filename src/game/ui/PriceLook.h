// Shows whether the player can pay: a price that is too dear turns red on a grey plate. The plate is grey too
// as long as something else is missing. Stands beside the price's label.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/Price.h"

namespace drask {

class PriceLook : public engine::Component {
 public:
  PriceLook(engine::Label& amount, std::function<Price()> price, engine::Image* plate = nullptr)
      : amount_(amount), plate_(plate), price_(std::move(price)) {}

  std::function<bool()> isAllowed;  // none: whenever the player can pay

  void OnCreate() override;
  void OnEnable() override { Show(Now()); }
  void OnFrame() override;

 private:
  struct State {
    bool canPay = true, isAllowed = true;
    bool operator==(const State&) const = default;
  };
  State Now() const { return {CanPay(price_()), !isAllowed || isAllowed()}; }
  void Show(State state);

  engine::Label& amount_;
  engine::Image* plate_;
  std::function<Price()> price_;
  engine::Colour payable_;
  engine::BoxStyle bright_;
  State shown_;
};

// … for a button that bears its price, or has it on another label than its own.
PriceLook& ShowsIfPayable(engine::Button& button, std::function<Price()> price);
PriceLook& ShowsIfPayable(engine::Button& button, engine::Label& amount, std::function<Price()> price);
// … for one that bears no price.
void ShowsIfAllowed(engine::Button& button, std::function<bool()> isAllowed);

}  // namespace drask
