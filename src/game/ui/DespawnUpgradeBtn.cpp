#include "game/ui/DespawnUpgradeBtn.h"

#include "engine/object/World.h"
#include "engine/ui/Kit.h"
#include "game/core/NumberFormats.h"
#include "game/ui/PriceIndicator.h"

namespace drask {
namespace {
constexpr float kHideSeconds = 3;
}

void DespawnUpgradeBtn::SetOffer(PriceFunction priceFunction, std::function<void()> buy) {
  priceFunction_ = std::move(priceFunction);
  ShowPrice();
  if (auto* button = object->Get<engine::Button>()) button->Bind(std::move(buy));
}

void DespawnUpgradeBtn::OnFrame() {
  if (counter > kHideSeconds) return object->SetActive(false);
  counter += object->world.clock.delta;
  ShowPrice();
}

void DespawnUpgradeBtn::ShowPrice() {
  if (!priceFunction_) return;
  const std::optional<Price> currentPrice = priceFunction_();
  if (!currentPrice) return object->SetActive(false);
  if (priceLabel && std::exchange(shownAmount_, currentPrice->amount) != currentPrice->amount)
    priceLabel->SetText(NumberFormats::DisplayNumberShort(currentPrice->amount));
}

DespawnUpgradeBtn& MakeTenLevelButton(engine::Button& button) {
  auto& tenLevelButton = button.object->Add<DespawnUpgradeBtn>();
  tenLevelButton.priceLabel = engine::kit::LabelOf(button);
  GreyUnlessPayable(button, [&tenLevelButton] { return tenLevelButton.CurrentPrice(); });
  button.object->SetActive(false);
  return tenLevelButton;
}

}  // namespace drask
