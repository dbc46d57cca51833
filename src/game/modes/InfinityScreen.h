// Two parts of the infinity mode's interface: its start button, and the day that the run has reached.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class Lang;

class InfinityScreen : public engine::Component {
 public:
  static InfinityScreen* Instance() { return engine::World::Single<InfinityScreen>("InfinityScreen"); }

  engine::Ref<engine::Button> InfinityStartBtn;
  engine::Ref<engine::Label> InfinityWaveText;

  void SetInfinityDay(int value);
  std::string DayText(const Lang& lang) const;

 private:
  int day_ = 0;
};

}  // namespace drask
