#include "game/skills/Giant.h"

#include "engine/object/World.h"

namespace drask {

using namespace engine;

Giant& Giant::Of(Object& unit) {
  auto* own = unit.Get<Giant>();
  return own ? *own : unit.Add<Giant>();
}

void Giant::GrowTo(float times) {
  if (size_ == 1) own_ = object->LocalScale();
  wanted_ = times;
}

void Giant::OnFrame() {
  if (size_ == wanted_) return;
  constexpr float kGrowth = 0.5f;  // a second
  const float step = kGrowth * object->world.clock.delta;
  size_ = size_ < wanted_ ? std::min(size_ + step, wanted_) : std::max(size_ - step, wanted_);
  object->SetLocalScale(own_ * size_);
}

void Giant::OnDisable() {
  if (size_ != 1) object->SetLocalScale(own_);
  size_ = wanted_ = 1;
}

}  // namespace drask
