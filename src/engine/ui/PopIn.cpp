/*
 * Each time the object is enabled, drops its widget's zoom and alpha to their start values, then
 * eases both to 1 over the next frames.
 */
#include "engine/ui/PopIn.h"

#include "engine/object/World.h"

namespace engine {
namespace {

constexpr float kPopSeconds = 0.16f, kStartZoom = 0.9f, kStartAlpha = 0.35f;

}  // namespace

void PopIn::OnEnable() {
  progress_ = 0;
  Widget& widget = Widget::Of(*object);
  widget.SetZoom(kStartZoom);
  widget.SetAlpha(kStartAlpha);
}

void PopIn::OnFrame() {
  if (progress_ >= 1) return;
  progress_ = std::min(1.0f, progress_ + object->world.clock.realDelta / kPopSeconds);
  // Fast at first, then slower: a progress of 0.5 gives 0.75, a zoom of 0.975.
  const float easedProgress = 1 - (1 - progress_) * (1 - progress_);
  Widget& widget = Widget::Of(*object);
  widget.SetZoom(glm::mix(kStartZoom, 1.0f, easedProgress));
  widget.SetAlpha(glm::mix(kStartAlpha, 1.0f, easedProgress));
}

}  // namespace engine
