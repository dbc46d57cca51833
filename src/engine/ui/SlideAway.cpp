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
  slideProgress_ = IsAway() ? 1 : 0;
  ApplyMotion();
}

void SlideAway::OnFrame() {
  const float goal = IsAway() ? 1 : 0;
  if (slideProgress_ == goal) return;
  const float step = object->world.clock.realDelta / seconds_;
  slideProgress_ =
      goal > slideProgress_ ? std::min(goal, slideProgress_ + step) : std::max(goal, slideProgress_ - step);
  ApplyMotion();
}

void SlideAway::ApplyMotion() {
  const float easedProgress = glm::smoothstep(0.0f, 1.0f, slideProgress_);
  Widget& widget = Widget::Of(*object);
  widget.SetAnimationOffset(offset_ * easedProgress);
  widget.SetAlpha(1 - easedProgress);
}

}  // namespace engine
