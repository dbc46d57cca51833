#include "game/ui/PriceLook.h"

#include "engine/ui/Kit.h"

namespace drask {

using namespace engine;

void PriceLook::OnCreate() {
  payable_ = amount_.GetColour();
  if (plate_) bright_ = plate_->Box();
}

// Both change: what the player has, and what the button sells.
void PriceLook::OnFrame() {
  if (const bool canPay = IsPossible(); canPay != canPay_) Show(canPay);
}

void PriceLook::Show(bool canPay) {
  canPay_ = canPay;
  amount_.SetColour(canPay ? payable_ : kit::hue::Bad);
  if (!plate_) return;
  BoxStyle dull = bright_;
  dull.top = Colour(0x5a5468);
  dull.bottom = Colour(0x433d52);
  plate_->SetBox(canPay ? bright_ : dull);
}

void ShowsIfPayable(Button& button, std::function<Price()> price) {
  button.object->Add<PriceLook>(*kit::LabelOf(button), std::move(price), button.object->Get<Image>());
}

}  // namespace drask
