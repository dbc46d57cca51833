#include "engine/ui/PopIn.h"

#include "engine/object/World.h"

namespace engine {
namespace {

constexpr float kPopSeconds = 0.16f, kPopZoom = 0.9f, kPopAlpha = 0.35f;

}  // namespace

void PopIn::OnEnable() {
  share_ = 0;
  Widget& widget = Widget::Of(*object);
  widget.SetZoom(kPopZoom);
  widget.SetAlpha(kPopAlpha);
}

void PopIn::OnFrame() {
  if (share_ >= 1) return;
  share_ = std::min(1.0f, share_ + object->world.clock.realDelta / kPopSeconds);
  const float eased = 1 - (1 - share_) * (1 - share_);
  Widget& widget = Widget::Of(*object);
  widget.SetZoom(glm::mix(kPopZoom, 1.0f, eased));
  widget.SetAlpha(glm::mix(kPopAlpha, 1.0f, eased));
}

}  // namespace engine
