// The small bars that float over units whose hit points have changed. Behind the bar a pale strip shrinks and
// shows what the last blows have taken; some seconds later the bar hides again.
#pragma once

#include "engine/object/World.h"

namespace drask {

class HitPoints;

class HpBars : public engine::Component {
 public:
  static HpBars* Instance() { return engine::World::Single<HpBars>("HpBars"); }

  struct Bar {
    engine::Ref<HitPoints> unit;
    float front = 1;    // what the unit has left
    float back = 1;     // … and had before the last blows
    float seconds = 0;  // until it hides; it comes back as it was
    bool IsShown() const { return seconds > 0; }
  };

  // Nothing while the player has switched the bars off.
  void Show(HitPoints& unit);
  void Hide(const HitPoints& unit);
  void Clear() { bars_.clear(); }  // when a battle ends
  const std::vector<Bar>& Bars() const { return bars_; }

  void OnFrame() override;

 private:
  std::vector<Bar> bars_;
};

}  // namespace drask
