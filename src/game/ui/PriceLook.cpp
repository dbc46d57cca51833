#include "game/ui/PriceLook.h"

#include "engine/ui/Kit.h"
#include "game/core/News.h"

namespace drask {

using namespace engine;

void PriceLook::OnCreate() {
  payable_ = amount_.GetColour();
  if (plate_) bright_ = plate_->Box();
  News::Instance().balances.Add(object, [this] { Refresh(); });
  News::Instance().upgrades.Add(object, [this] { Refresh(); });
}

void PriceLook::Refresh() {
  if (!object->IsActive()) return;
  const bool canPay = CanPay(price_());
  amount_.SetColour(canPay ? payable_ : kit::hue::Bad);
  if (!plate_) return;
  BoxStyle dull = bright_;
  dull.top = Colour(0x5a5468);
  dull.bottom = Colour(0x433d52);
  plate_->SetBox(canPay ? bright_ : dull);
}

}  // namespace drask
