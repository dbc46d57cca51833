#include "game/ui/PriceIndicator.h"

#include "engine/ui/Kit.h"

namespace drask {

using namespace engine;

void PriceIndicator::OnCreate() {
  payableColour_ = amount_.GetColour();
  if (background_) payableBox_ = background_->Box();
}

// Checked in each frame, since both the balance and the price may change.
void PriceIndicator::OnFrame() {
  if (const State state = CurrentState(); state != shownState_) Show(state);
}

void PriceIndicator::Show(State state) {
  shownState_ = state;
  amount_.SetColour(state.canPay ? payableColour_ : kit::palette::Bad);
  if (!background_) return;
  BoxStyle greyBox = payableBox_;
  greyBox.top = Colour(0x5a5468);
  greyBox.bottom = Colour(0x433d52);
  background_->SetBox(state.canPay && state.isAllowed ? payableBox_ : greyBox);
}

PriceIndicator& GreyUnlessPayable(Button& button, std::function<Price()> price) {
  return GreyUnlessPayable(button, *kit::LabelOf(button), std::move(price));
}

PriceIndicator& GreyUnlessPayable(Button& button, Label& amount, std::function<Price()> price) {
  return button.object->Add<PriceIndicator>(amount, std::move(price), button.object->Get<Image>());
}

void GreyUnlessAllowed(Button& button, std::function<bool()> isAllowed) {
  GreyUnlessPayable(button, [] { return Price{}; }).isAllowed = std::move(isAllowed);
}

}  // namespace drask
