#include "engine/ui/SlideAway.h"

#include "engine/object/World.h"

namespace engine {

bool SlideAway::IsAway() const {
  const auto* animator = object->GetInParents<Animator>();
  return animator && std::any_of(conditions_.begin(), conditions_.end(), [&](const Condition& condition) {
           return animator->GetBool(condition.name) == condition.value;
         });
}

void SlideAway::OnEnable() {
  awayShare_ = IsAway() ? 1 : 0;
  ApplyMotion();
}

void SlideAway::OnFrame() {
  const float goal = IsAway() ? 1 : 0;
  if (awayShare_ == goal) return;
  const float step = object->world.clock.realDelta / seconds_;
  awayShare_ = goal > awayShare_ ? std::min(goal, awayShare_ + step) : std::max(goal, awayShare_ - step);
  ApplyMotion();
}

void SlideAway::ApplyMotion() {
  const float easedShare = glm::smoothstep(0.0f, 1.0f, awayShare_);
  Widget& widget = Widget::Of(*object);
  widget.SetOffset(offset_ * easedShare);
  widget.SetAlpha(1 - easedShare);
}

}  // namespace engine
