#include "engine/clock/Clock.h"

namespace engine {

int64_t Clock::UnixSeconds() const {
  return std::chrono::duration_cast<std::chrono::seconds>(wall().time_since_epoch()).count();
}

std::tm Clock::LocalTime() const {
  const std::time_t now = std::chrono::system_clock::to_time_t(wall());
  std::tm local{};
  tzset();  // the time zone may have changed since the start
  localtime_r(&now, &local);
  return local;
}

}  // namespace engine
