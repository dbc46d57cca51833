// Changes the valley's light and weather every day, and its season every few days. When a new boss comes,
// the sky is dark, with a red horizon. A component of the sun.
#pragma once

#include "content/valley/Seasons.h"
#include "content/valley/Weather.h"
#include "engine/look/Camera.h"

namespace content {

class DailyWeather : public engine::Component {
 public:
  void OnCreate() override { sun_ = object->Get<engine::Sunlight>(); }
  void OnFrame() override;

 private:
  engine::Sunlight* sun_ = nullptr;
  int shownDay_ = -1;
};

}  // namespace content
