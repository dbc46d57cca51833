// Makes a widget grow and shrink a little, to draw attention. Real time.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Widget.h"

namespace engine {

class Pulse : public Component {
 public:
  explicit Pulse(float reach = 0.12f, float seconds = 0.9f) : reach_(reach), seconds_(seconds) {}

  void OnFrame() override {
    const double turns = object->world.clock.realNow / seconds_;
    Widget::Of(*object).SetZoom(1 + reach_ * static_cast<float>(std::sin(turns * 6.2831853)));
  }
  void OnDisable() override { Widget::Of(*object).SetZoom(1); }

 private:
  float reach_, seconds_;
};

}  // namespace engine
