// Draws the units' hit-point bars, the rising damage numbers and what leaps from the dead over the picture of
// the battle.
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
  void PaintSpoils(engine::Painter& painter) const;
  // In pixels; none behind the eye.
  std::optional<glm::vec2> OnScreen(const engine::Painter& painter, const glm::vec3& point) const;

  bool wasBusy_ = false;
};

}  // namespace drask
