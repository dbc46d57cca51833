#include "engine/clock/Clock.h"

namespace engine {

void Clock::SetScale(float scale) {
  scale_ = std::max(scale, 0.0f);
  if (scale_ > 0) step_ = kStepSeconds * scale_;
}

int64_t Clock::UnixSeconds() const {
  return std::chrono::duration_cast<std::chrono::seconds>(wall().time_since_epoch()).count();
}

std::tm Clock::LocalTime() const {
  const std::time_t now = std::chrono::system_clock::to_time_t(wall());
  std::tm local{};
  localtime_r(&now, &local);
  return local;
}

}  // namespace engine
