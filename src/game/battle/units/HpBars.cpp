#include "game/battle/units/HpBars.h"

#include "game/battle/units/HitPoints.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kShownSeconds = 4, kShownSecondsDead = 0.2f;
constexpr float kShrinkSpeed = 0.8f;   // bar lengths per second
constexpr float kDeadShrinkSpeed = 5;  // bars of the dead empty quickly

}  // namespace

HpBars::Bar& HpBars::BarOf(Object& unit) {
  const auto bar = std::ranges::find_if(bars_, [&](const Bar& other) { return other.unit == &unit; });
  return bar != bars_.end() ? *bar : bars_.emplace_back(Bar{.unit = unit});
}

void HpBars::Show(const HitPoints& unit) {
  if (unit.totalHp == 0) return;
  Bar& bar = BarOf(*unit.object);
  bar.hpFraction = static_cast<float>(unit.currentHp) / static_cast<float>(unit.totalHp);
  bar.secondsLeft = unit.currentHp == 0 ? kShownSecondsDead : kShownSeconds;
  bar.isPermanent = bar.isPermanent && unit.currentHp > 0;
}

void HpBars::ShowPermanently(Object& unit) { BarOf(unit).isPermanent = true; }

void HpBars::Hide(const Object& unit) {
  std::erase_if(bars_, [&](const Bar& bar) { return bar.unit == &unit; });
}

void HpBars::OnFrame() {
  const float elapsed = object->world.clock.delta;
  for (Bar& bar : bars_) {
    if (!bar.IsShown()) continue;
    if (bar.hpFraction < bar.lostHpRightEdge)
      bar.lostHpRightEdge =
          std::max(bar.lostHpRightEdge - (bar.hpFraction > 0 ? kShrinkSpeed : kDeadShrinkSpeed) * elapsed,
                   bar.hpFraction);
    else bar.secondsLeft -= elapsed;
  }
  std::erase_if(bars_, [](const Bar& bar) { return !bar.unit || (!bar.IsShown() && bar.hpFraction <= 0); });
}

}  // namespace drask
