// The small bars that float over units whose hit points have changed. Behind the bar a pale strip shrinks and
// shows what the last blows have taken; some seconds later the bar hides again. The town's guardian statues
// always show theirs. They show unless the player has switched them off.
#pragma once

#include "engine/object/World.h"

namespace drask {

class HitPoints;

class HpBars : public engine::Component {
 public:
  static HpBars* Instance() { return engine::World::Single<HpBars>("HpBars"); }

  struct Bar {
    engine::Ref<engine::Object> unit;
    float front = 1;    // what the unit has left
    float back = 1;     // … and had before the last blows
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
