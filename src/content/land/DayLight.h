// The light on the land changes from day to day: morning, noon, a grey sky, evening. Under a red one a king
// comes. Stands on the sun.
#pragma once

#include "engine/look/Camera.h"

namespace content {

class DayLight : public engine::Component {
 public:
  void OnCreate() override { sun_ = object->Get<engine::Sunlight>(); }
  void OnFrame() override;

 private:
  engine::Sunlight* sun_ = nullptr;
  int shownDay_ = -1;
};

}  // namespace content
