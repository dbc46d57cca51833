// What lies on a unit for a while: slows, freezes, stuns, and every boost of a skill. What an effect gave is
// taken back exactly, at its end or when the unit leaves the field.
#pragma once

#include "engine/object/Object.h"

namespace drask {

struct UnitStats;

class TimedEffects : public engine::Component {
 public:
  // What a second effect of the same kind does to the first.
  enum class Again { Adds, LaterEndHolds, StartsOver };

  struct Effect {
    engine::Tag kind{};
    float seconds = 0;
    Again again = Again::StartsOver;
    float UnitStats::*stat = nullptr;  // raised by `amount` meanwhile
    float amount = 0;
    engine::Ref<engine::Object> icon{};  // goes back to the pool at the end
    std::function<void()> onEnd{};       // not called for an effect that a second one replaces
  };

  // The unit's own list; made when it has none.
  static TimedEffects& Of(engine::Object& unit);

  void Give(Effect effect);
  bool Has(const engine::Tag& kind) const;
  void End(const engine::Tag& kind);  // before its time
  void EndAll();

  void OnStep() override;
  void OnDisable() override { EndAll(); }

 private:
  template <class F>
  void FinishWhere(F&& isOver);
  void TakeBack(const Effect& effect);
  void Change(float UnitStats::*stat, float by);

  std::vector<Effect> effects_;  // `seconds` counts down
};

}  // namespace drask
