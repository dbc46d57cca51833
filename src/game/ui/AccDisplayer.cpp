#include "game/ui/AccDisplayer.h"

#include "engine/object/Show.h"
#include "game/core/ShowText.h"
#include "game/ui/PlaySpeed.h"

namespace drask {

void AccDisplayer::UpdateTime() {
  PlaySpeed& playSpeed = PlaySpeed::Instance();
  const int64_t secondsLeft = playSpeed.scalerEndAt - engine::World::Current().clock.UnixSeconds();
  const bool isRunning = playSpeed.TimeScalerType == 2 && secondsLeft > 0;  // 2: higher speeds are bought
  engine::Show(label, isRunning);
  engine::Show(timeText, isRunning);
  if (!isRunning) return;
  const int64_t minutes = secondsLeft / 60, hours = minutes / 60, days = hours / 24;
  ShowText(timeText, days > 0 ? fmt::format("{:02}d {:02}h {:02}m", days, hours % 24, minutes % 60)
                              : fmt::format("{:02}h {:02}m", hours, minutes % 60));
}

}  // namespace drask
