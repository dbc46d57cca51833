// The small bars over units whose hit points have changed. Behind the bar, a pale strip shrinks and shows
// what the last hits have taken; some seconds later the bar is hidden again. A guardian statue's bar is shown
// all the time in town defense, and between battles while the statue's panel is open. The player can switch
// all bars off.
#pragma once

#include "engine/object/World.h"

namespace drask {

class HitPoints;

class HpBars : public engine::Component {
 public:
  static HpBars* Instance() { return engine::World::Single<HpBars>("HpBars"); }

  struct Bar {
    engine::Ref<engine::Object> unit;
    float hpFraction = 1;       // the fraction of its hit points that the unit has left
    float lostHpRightEdge = 1;  // of the pale strip of lost hit points; shrinks to hpFraction
    float secondsLeft = 0;      // until the bar is hidden
    bool isPermanent = false;
    bool IsShown() const { return isPermanent || secondsLeft > 0; }
  };

  void Show(const HitPoints& unit);
  void ShowPermanently(engine::Object& unit);  // until the unit dies, or Hide or Clear is called
  void Hide(const engine::Object& unit);
  void Clear() { bars_.clear(); }  // when a battle ends
  const std::vector<Bar>& Bars() const { return bars_; }

  void OnFrame() override;

 private:
  Bar& BarOf(engine::Object& unit);

  std::vector<Bar> bars_;
};

}  // namespace drask
