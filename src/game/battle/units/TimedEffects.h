// The temporary effects on a unit: freezes, stuns, slows, poisons, being blocked by a summoned wall, and
// the boosts that skills give. What an effect changes is undone exactly, at its end or when the unit leaves
// the field; whether the unit may move, strike or cast follows from the effects that still run.
//
//   TimedEffects::Of(unit).Give({.kind = "ArmorUp", .seconds = 10,
//                                .statChanges = {{&UnitStats::bonusArmorPercent, 50}}, .dependsOn = hero});
#pragma once

#include "engine/object/Object.h"

namespace drask {

struct UnitStats;

class TimedEffects : public engine::Component {
 public:
  // What happens to an effect when the unit gets a second one of the same kind.
  enum class Stacking {
    RunsInParallel,  // each has its own end
    KeepsLaterEnd,  // the second one replaces the first, and ends when the longer of the two would have ended
    StartsOver,     // the second one replaces the first
    Renews,         // the first one goes on, but its duration starts again; the second is dropped
  };
  static constexpr float kForEver = 1e9f;
  // What an effect can prevent a unit from doing.
  enum Action : uint8_t { None = 0, MoveAction = 1, StrikeAction = 2, CastAction = 4, Everything = 7 };

  struct StatChange {
    float UnitStats::*stat = nullptr;
    float amount = 0;
    bool operator==(const StatChange&) const = default;
  };
  struct StatChanges : std::array<StatChange, 4> {
    StatChanges(std::initializer_list<StatChange> list = {}) : std::array<StatChange, 4>{} {
      std::copy_n(list.begin(), std::min(list.size(), size()), begin());
    }
  };

  struct Effect {
    engine::Tag kind{};
    float seconds = 0;
    Stacking stacking = Stacking::StartsOver;
    StatChanges statChanges{};             // added to the stats while it runs
    uint8_t preventedActions = None;       // Action flags
    engine::Ref<engine::Object> visual{};  // what the player sees of it; returns to the pool at the end
    // A unit or wall, if set: the effect ends when that leaves the field.
    std::optional<engine::Ref<engine::Object>> dependsOn{};
    float tickInterval = 0;  // seconds between two ticks; the first is at once
    std::function<void()> onTick{};
    // Undoes what the effect has changed besides `statChanges`. Not called for an effect that a second one
    // replaces.
    std::function<void()> onEnd{};
  };

  // The unit's component; it is added if the unit has none.
  static TimedEffects& Of(engine::Object& unit);

  void Give(Effect effect);
  bool Has(const engine::Tag& kind) const;
  void End(const engine::Tag& kind);  // before its time is over
  void EndAll();

  bool May(Action action) const { return !(preventedActions_ & action); }
  bool MayMove() const { return May(MoveAction); }
  bool MayStrike() const { return May(StrikeAction); }
  bool MayCast() const { return May(CastAction); }
  size_t Count() const { return effects_.size(); }

  void OnStep() override;
  void OnDisable() override { EndAll(); }

 private:
  struct RunningEffect : Effect {
    float timeUntilTick = 0;
  };

  template <class F>
  void FinishWhere(F&& isOver);
  void RunTicks();
  void UndoEffect(const Effect& effect);
  void AddStatChanges(const StatChanges& statChanges, float sign);
  void UpdatePreventedActions();

  std::vector<RunningEffect> effects_;  // `seconds` counts down
  uint8_t preventedActions_ = None;
};

// Like `May`, but also works for a unit without this component, which may do everything.
bool MayAct(const engine::Object& unit, TimedEffects::Action action);

}  // namespace drask
