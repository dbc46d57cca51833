#include "game/skills/UnitResizer.h"

#include "engine/object/World.h"

namespace drask {

using namespace engine;

UnitResizer& UnitResizer::Of(Object& unit) {
  auto* resizer = unit.Get<UnitResizer>();
  return resizer ? *resizer : unit.Add<UnitResizer>();
}

void UnitResizer::ResizeTo(float factor) {
  if (size_ == 1) normalScale_ = object->LocalScale();
  targetSize_ = factor;
}

void UnitResizer::OnFrame() {
  if (size_ == targetSize_) return;
  constexpr float kGrowthSpeed = 0.5f;  // per second
  const float step = kGrowthSpeed * object->world.clock.delta;
  size_ = size_ < targetSize_ ? std::min(size_ + step, targetSize_) : std::max(size_ - step, targetSize_);
  object->SetLocalScale(normalScale_ * size_);
}

void UnitResizer::OnDisable() {
  if (size_ != 1) object->SetLocalScale(normalScale_);
  size_ = targetSize_ = 1;
}

}  // namespace drask
