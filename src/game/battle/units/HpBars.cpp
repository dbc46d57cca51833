#include "game/battle/units/HpBars.h"

#include "game/battle/units/HitPoints.h"
#include "game/core/Options.h"

namespace drask {

namespace {

constexpr float kShown = 4, kShownDead = 0.2f;  // seconds
constexpr float kShrinkSpeed = 0.8f;            // of the whole bar a second
constexpr float kDeadShrinkSpeed = 5;           // nobody watches over a corpse

}  // namespace

void HpBars::Show(HitPoints& unit) {
  if (Options::Instance().isHealthGauge != 1) return Clear();
  auto bar =
      std::find_if(bars_.begin(), bars_.end(), [&](const Bar& other) { return other.unit.Get() == &unit; });
  if (bar == bars_.end()) {
    if (unit.totalHp == 0) return;
    bar = bars_.insert(bar, {.unit = unit});
  }
  bar->front = unit.totalHp > 0 ? static_cast<float>(unit.currentHp) / static_cast<float>(unit.totalHp) : 0;
  bar->seconds = unit.currentHp == 0 ? kShownDead : kShown;
}

void HpBars::Hide(const HitPoints& unit) {
  std::erase_if(bars_, [&](const Bar& bar) { return bar.unit.Get() == &unit; });
}

void HpBars::OnFrame() {
  const float passed = object->world.clock.delta;
  for (Bar& bar : bars_) {
    if (!bar.IsShown()) continue;
    if (bar.front < bar.back)
      bar.back = std::max(bar.back - (bar.front > 0 ? kShrinkSpeed : kDeadShrinkSpeed) * passed, bar.front);
    else bar.seconds -= passed;
  }
  std::erase_if(bars_, [](const Bar& bar) { return !bar.unit || (!bar.IsShown() && bar.front <= 0); });
}

}  // namespace drask
