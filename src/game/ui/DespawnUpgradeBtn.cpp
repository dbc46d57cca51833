#include "game/ui/DespawnUpgradeBtn.h"

#include "engine/object/World.h"
#include "game/core/NumberFormats.h"

namespace drask {
namespace {
constexpr float kPatience = 3;
}

void DespawnUpgradeBtn::Offer(int cost, std::function<void()> buy) {
  if (price) price->SetText(NumberFormats::DisplayNumberShort(cost));
  if (auto* button = object->Get<engine::Button>()) button->Bind(std::move(buy));
}

void DespawnUpgradeBtn::OnFrame() {
  if (counter > kPatience) return object->SetActive(false);
  counter += object->world.clock.delta;
}

}  // namespace drask
