// Draws a circle around the selected defender that shows its attack range.
#pragma once

#include "engine/look/Drawable.h"

namespace drask {

class ShowAttackRange : public engine::Component {
 public:
  int segments = 50;
  float xradius = 0, zradius = 0;
  engine::Line* line = nullptr;  // its object lies on the ground at the unit's feet

  void ShowAttackRangeFunc();
  void DisableLineRenderer();

  void OnCreate() override;
  void OnDisable() override { DisableLineRenderer(); }
};

}  // namespace drask
