#include "game/battle/units/TimedEffects.h"

#include "engine/object/World.h"
#include "game/stats/StatController.h"

namespace drask {

using namespace engine;

TimedEffects& TimedEffects::Of(Object& unit) {
  auto* own = unit.Get<TimedEffects>();
  return own ? *own : unit.Add<TimedEffects>();
}

void TimedEffects::Give(Effect effect) {
  const auto running = std::find_if(effects_.begin(), effects_.end(),
                                    [&](const Effect& other) { return other.kind == effect.kind; });
  if (running != effects_.end() && effect.again != Again::Adds) {
    if (effect.again == Again::LaterEndHolds) effect.seconds = std::max(effect.seconds, running->seconds);
    Effect replaced = std::move(*running);
    effects_.erase(running);
    TakeBack(replaced);
  }
  if (effect.stat) Change(effect.stat, effect.amount);
  effects_.push_back(std::move(effect));
}

bool TimedEffects::Has(const Tag& kind) const {
  return std::any_of(effects_.begin(), effects_.end(),
                     [&](const Effect& effect) { return effect.kind == kind; });
}

void TimedEffects::End(const Tag& kind) {
  FinishWhere([&](const Effect& effect) { return effect.kind == kind; });
}

void TimedEffects::EndAll() {
  FinishWhere([](const Effect&) { return true; });
}

void TimedEffects::OnStep() {
  if (effects_.empty()) return;
  const float passed = object->world.clock.delta;
  for (Effect& effect : effects_) effect.seconds -= passed;
  FinishWhere([](const Effect& effect) { return effect.seconds <= 0; });
}

// An ending may give or end others: each is taken out of the list before anybody hears of it.
template <class F>
void TimedEffects::FinishWhere(F&& isOver) {
  for (size_t i = 0; i < effects_.size();) {
    if (!isOver(effects_[i])) {
      ++i;
      continue;
    }
    Effect ended = std::move(effects_[i]);
    effects_.erase(effects_.begin() + static_cast<std::ptrdiff_t>(i));
    TakeBack(ended);
    if (ended.onEnd) ended.onEnd();
  }
}

void TimedEffects::TakeBack(const Effect& effect) {
  if (effect.stat) Change(effect.stat, -effect.amount);
  object->world.pool.Despawn(effect.icon);
}

void TimedEffects::Change(float UnitStats::*stat, float by) {
  auto* stats = object->Get<StatController>();
  stats->*stat += by;
  stats->calculateStat();
}

}  // namespace drask
