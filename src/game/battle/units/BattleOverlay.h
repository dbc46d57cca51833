// Draws over the battle: the units' hit-point bars, the rising damage numbers, and the sparks that fly from
// dead enemies to the experience bar.
#pragma once

#include "engine/ui/Widget.h"

namespace drask {

class BattleOverlay : public engine::WidgetPart {
 public:
  void Paint(engine::Painter& painter) override;
  void OnFrame() override;

 private:
  void PaintBars(engine::Painter& painter) const;
  void PaintNumbers(engine::Painter& painter) const;
  void PaintExpSparks(engine::Painter& painter) const;
  // In pixels; empty for a point behind the camera.
  std::optional<glm::vec2> ToScreen(const engine::Painter& painter, const glm::vec3& point) const;

  bool wasShowing_ = false;  // in the last frame: what has ended since must be erased by one more redraw
};

}  // namespace drask
