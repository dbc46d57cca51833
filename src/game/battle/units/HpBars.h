// The small bars over units whose hit points have changed. Behind the bar, a pale strip shrinks and shows
// what the last hits have taken; some seconds later the bar is hidden again. The bars of the town's guardian
// statues are always shown. The player can switch all bars off.
#pragma once

#include "engine/object/World.h"

namespace drask {

class HitPoints;

class HpBars : public engine::Component {
 public:
  static HpBars* Instance() { return engine::World::Single<HpBars>("HpBars"); }

  struct Bar {
    engine::Ref<engine::Object> unit;
    float front = 1;    // share of the hit points that the unit has left
    float back = 1;     // … and had before the last hits
    float seconds = 0;  // until it hides
    bool stays = false;
    bool IsShown() const { return stays || seconds > 0; }
  };

  void Show(const HitPoints& unit);
  void Keep(engine::Object& unit);  // a full bar that stays until the unit dies or `Hide`
  void Hide(const engine::Object& unit);
  void Clear() { bars_.clear(); }  // when a battle ends
  const std::vector<Bar>& Bars() const { return bars_; }

  void OnFrame() override;

 private:
  Bar& BarOf(engine::Object& unit);

  std::vector<Bar> bars_;
};

}  // namespace drask
