#include "game/battle/units/TimedEffects.h"

#include "engine/object/World.h"
#include "game/battle/units/StatController.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kAlmostOver = 1e-3f;  // a sum of steps never meets its end exactly

}  // namespace

TimedEffects& TimedEffects::Of(Object& unit) {
  auto* own = unit.Get<TimedEffects>();
  return own ? *own : unit.Add<TimedEffects>();
}

bool MayAct(const Object& unit, TimedEffects::Act act) {
  const auto* effects = unit.Get<TimedEffects>();
  return !effects || effects->May(act);
}

void TimedEffects::Give(Effect effect) {
  const auto running = std::find_if(effects_.begin(), effects_.end(),
                                    [&](const Effect& other) { return other.kind == effect.kind; });
  if (running != effects_.end() && effect.stacking == Stacking::Renews) {
    // The ticks keep their rhythm; as many follow as in a new effect.
    running->seconds = effect.seconds;
    if (effect.onTick) running->seconds += running->untilTick - effect.every;
    object->world.pool.Despawn(effect.icon);
    return;
  }
  if (running != effects_.end() && effect.stacking != Stacking::Adds) {
    if (effect.stacking == Stacking::KeepsLaterEnd)
      effect.seconds = std::max(effect.seconds, running->seconds);
    if (running->gains == effect.gains && running->stops == effect.stops) {  // only its end is new
      running->seconds = effect.seconds;
      running->giver = effect.giver;
      object->world.pool.Despawn(effect.icon);
      return;
    }
    const Effect replaced = std::move(*running);
    effects_.erase(running);
    UndoEffect(replaced);
  }
  effects_.push_back({std::move(effect), 0});
  UpdateStopped();
  AddGains(effects_.back().gains, 1);
  RunTicks();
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
  const float elapsed = object->world.clock.delta;
  for (Running& effect : effects_) {
    effect.seconds -= elapsed;
    effect.untilTick -= elapsed;
  }
  FinishWhere([](const Effect& effect) {
    return effect.seconds <= kAlmostOver || (effect.giver && !(*effect.giver && (*effect.giver)->IsActive()));
  });
  RunTicks();
}

// A tick may kill the unit, which ends all its effects.
void TimedEffects::RunTicks() {
  for (size_t i = 0; i < effects_.size(); ++i) {
    Running& effect = effects_[i];
    if (!effect.onTick || effect.untilTick > 0) continue;
    effect.untilTick += effect.every;
    const std::function<void()> tick = effect.onTick;
    tick();
  }
}

// `onEnd` may add or end other effects, so each effect is removed from the list before it is called.
template <class F>
void TimedEffects::FinishWhere(F&& isOver) {
  for (size_t i = 0; i < effects_.size();) {
    if (!isOver(effects_[i])) {
      ++i;
      continue;
    }
    const Effect ended = std::move(effects_[i]);
    effects_.erase(effects_.begin() + static_cast<std::ptrdiff_t>(i));
    UndoEffect(ended);
    if (ended.onEnd) ended.onEnd();
  }
}

void TimedEffects::UndoEffect(const Effect& effect) {
  UpdateStopped();
  AddGains(effect.gains, -1);
  object->world.pool.Despawn(effect.icon);
}

void TimedEffects::AddGains(const Gains& gains, float sign) {
  auto* stats = object->Get<StatController>();
  if (!stats) return;
  if (!gains[0].stat) return stats->UpdateWalkingSpeed();
  for (const Gain& gain : gains) {
    if (!gain.stat) break;
    float& value = stats->*gain.stat;
    value += sign * gain.amount;
    if (std::abs(value) < 1e-4f) value = 0;  // what rounding leaves of equal amounts
  }
  stats->calculateStat();
}

void TimedEffects::UpdateStopped() {
  stopped_ = None;
  for (const Effect& effect : effects_) stopped_ |= effect.stops;
}

}  // namespace drask
