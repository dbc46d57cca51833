// Makes a widget grow and shrink a little, in real time, to draw attention.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Widget.h"

namespace engine {

class Pulse : public Component {
 public:
  explicit Pulse(float amplitude = 0.12f, float seconds = 0.9f) : amplitude_(amplitude), seconds_(seconds) {}

  void OnFrame() override {
    const double periods = object->world.clock.realNow / seconds_;
    Widget::Of(*object).SetZoom(1 + amplitude_ * static_cast<float>(std::sin(periods * 6.2831853)));
  }
  void OnDisable() override { Widget::Of(*object).SetZoom(1); }

 private:
  float amplitude_, seconds_;
};

}  // namespace engine
