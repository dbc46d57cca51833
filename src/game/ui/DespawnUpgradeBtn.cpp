#include "game/ui/DespawnUpgradeBtn.h"

#include "engine/object/World.h"
#include "engine/ui/Kit.h"
#include "game/core/NumberFormats.h"
#include "game/ui/PriceLook.h"

namespace drask {
namespace {
constexpr float kPatience = 3;
}

void DespawnUpgradeBtn::Offer(std::function<Price()> cost, std::function<void()> buy) {
  cost_ = std::move(cost);
  ShowCost();
  if (auto* button = object->Get<engine::Button>()) button->Bind(std::move(buy));
}

void DespawnUpgradeBtn::OnFrame() {
  if (counter > kPatience) return object->SetActive(false);
  counter += object->world.clock.delta;
  ShowCost();
}

void DespawnUpgradeBtn::ShowCost() {
  if (!price || !cost_) return;
  const int now = cost_().amount;
  if (std::exchange(shown_, now) != now) price->SetText(NumberFormats::DisplayNumberShort(now));
}

DespawnUpgradeBtn& SellsTenLevels(engine::Button& button) {
  auto& tenfold = button.object->Add<DespawnUpgradeBtn>();
  tenfold.price = engine::kit::LabelOf(button);
  ShowsIfPayable(button, [&tenfold] { return tenfold.Cost(); });
  button.object->SetActive(false);
  return tenfold;
}

}  // namespace drask
