#include "game/battle/units/TimedEffects.h"

#include "engine/object/World.h"
#include "game/battle/units/StatController.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kMinRemainingTime = 1e-3f;  // a sum of time steps has rounding errors

}  // namespace

TimedEffects& TimedEffects::Of(Object& unit) {
  auto* effects = unit.Get<TimedEffects>();
  return effects ? *effects : unit.Add<TimedEffects>();
}

bool MayAct(const Object& unit, TimedEffects::Action action) {
  const auto* effects = unit.Get<TimedEffects>();
  return !effects || effects->May(action);
}

void TimedEffects::Give(Effect effect) {
  const auto previousEffect = std::find_if(effects_.begin(), effects_.end(),
                                           [&](const Effect& other) { return other.kind == effect.kind; });
  if (previousEffect != effects_.end() && effect.stacking == Stacking::Renews) {
    // Only the duration starts again. If the effect has ticks, the new duration is counted from the last
    // tick, and the time of the next tick doesn't change.
    previousEffect->seconds = effect.seconds;
    if (effect.onTick) previousEffect->seconds += previousEffect->timeUntilTick - effect.tickInterval;
    object->world.pool.Despawn(effect.visual);
    return;
  }
  if (previousEffect != effects_.end() && effect.stacking != Stacking::RunsInParallel) {
    if (effect.stacking == Stacking::KeepsLaterEnd)
      effect.seconds = std::max(effect.seconds, previousEffect->seconds);
    if (previousEffect->statChanges == effect.statChanges &&
        previousEffect->preventedActions == effect.preventedActions) {
      // The previous effect goes on, and only gets a new end.
      previousEffect->seconds = effect.seconds;
      previousEffect->dependsOn = effect.dependsOn;
      object->world.pool.Despawn(effect.visual);
      return;
    }
    const Effect replacedEffect = std::move(*previousEffect);
    effects_.erase(previousEffect);
    UndoEffect(replacedEffect);
  }
  effects_.push_back({std::move(effect), 0});
  UpdatePreventedActions();
  AddStatChanges(effects_.back().statChanges, 1);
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
  for (RunningEffect& effect : effects_) {
    effect.seconds -= elapsed;
    effect.timeUntilTick -= elapsed;
  }
  FinishWhere([](const Effect& effect) {
    return effect.seconds <= kMinRemainingTime ||
           (effect.dependsOn && !(*effect.dependsOn && (*effect.dependsOn)->IsActive()));
  });
  RunTicks();
}

// A tick may kill the unit, which ends all its effects.
void TimedEffects::RunTicks() {
  for (size_t i = 0; i < effects_.size(); ++i) {
    RunningEffect& effect = effects_[i];
    if (!effect.onTick || effect.timeUntilTick > 0) continue;
    effect.timeUntilTick += effect.tickInterval;
    const std::function<void()> tick = effect.onTick;
    tick();
  }
}

// `onEnd` may add or end other effects, so each effect is removed from the list before the call.
template <class F>
void TimedEffects::FinishWhere(F&& isOver) {
  for (size_t i = 0; i < effects_.size();) {
    if (!isOver(effects_[i])) {
      ++i;
      continue;
    }
    const Effect endedEffect = std::move(effects_[i]);
    effects_.erase(effects_.begin() + static_cast<std::ptrdiff_t>(i));
    UndoEffect(endedEffect);
    if (endedEffect.onEnd) endedEffect.onEnd();
  }
}

void TimedEffects::UndoEffect(const Effect& effect) {
  UpdatePreventedActions();
  AddStatChanges(effect.statChanges, -1);
  object->world.pool.Despawn(effect.visual);
}

void TimedEffects::AddStatChanges(const StatChanges& statChanges, float sign) {
  auto* stats = object->Get<StatController>();
  if (!stats) return;
  if (!statChanges[0].stat) return stats->UpdateWalkingSpeed();  // the effect may stop the unit
  for (const StatChange& statChange : statChanges) {
    if (!statChange.stat) break;
    float& value = stats->*statChange.stat;
    value += sign * statChange.amount;
    if (std::abs(value) < 1e-4f) value = 0;  // removes the rounding error
  }
  stats->calculateStat();
}

void TimedEffects::UpdatePreventedActions() {
  preventedActions_ = None;
  for (const Effect& effect : effects_) preventedActions_ |= effect.preventedActions;
}

}  // namespace drask
