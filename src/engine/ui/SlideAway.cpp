#include "engine/ui/SlideAway.h"

#include "engine/object/World.h"

namespace engine {

bool SlideAway::IsAway() const {
  const auto* animator = object->GetInParents<Animator>();
  return animator && std::any_of(switches_.begin(), switches_.end(),
                                 [&](const Switch& s) { return animator->GetBool(s.name) == s.value; });
}

void SlideAway::OnEnable() {
  away_ = IsAway() ? 1 : 0;
  Show();
}

void SlideAway::OnFrame() {
  const float goal = IsAway() ? 1 : 0;
  if (away_ == goal) return;
  const float step = object->world.clock.realDelta / seconds_;
  away_ = goal > away_ ? std::min(goal, away_ + step) : std::max(goal, away_ - step);
  Show();
}

void SlideAway::Show() {
  const float eased = glm::smoothstep(0.0f, 1.0f, away_);
  Widget& widget = Widget::Of(*object);
  widget.SetOffset(offset_ * eased);
  widget.SetAlpha(1 - eased);
}

}  // namespace engine
