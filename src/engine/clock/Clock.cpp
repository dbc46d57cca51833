#include "engine/clock/Clock.h"

namespace engine {

int64_t Clock::UnixSeconds() const {
  return std::chrono::duration_cast<std::chrono::seconds>(wall().time_since_epoch()).count();
}

std::tm Clock::LocalTime() const {
  const std::time_t now = std::chrono::system_clock::to_time_t(wall());
  std::tm local{};
  tzset();  // or a traveller keeps the zone in which he started the game
  localtime_r(&now, &local);
  return local;
}

}  // namespace engine
