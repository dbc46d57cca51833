// The land changes from day to day: the light, the weather, and every few days the season. Under a dark red
// sky a king comes. Stands on the sun.
#pragma once

#include "content/land/Seasons.h"
#include "content/land/Weather.h"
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
