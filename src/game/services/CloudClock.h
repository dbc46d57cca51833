// The clock that decides when the next daily prize is due, and checks long absences. Its time comes from a
// web service, so that the player can't change it, or from the system clock if no service answers.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Signal.h"

namespace drask {

class CloudClock : public engine::Component {
 public:
  static CloudClock* Instance() { return engine::World::Single<CloudClock>("CloudClock"); }

  static constexpr int maxRetries = 3;         // attempts for each source, the first one included
  static constexpr float kTimeoutSeconds = 5;  // for all sources together

  // Addresses that answer with a JSON record holding `currentDateTime` or `datetime`. Tried in order.
  std::vector<std::string> cloudClockList;

  // Daily prizes, new raid energy and the mine's income for a long absence wait for this.
  bool isInitialized = false;
  engine::Signal<> onInitialize;  // once per program run
  int64_t Now() const;            // Unix seconds
  bool IsFromWeb() const { return webTime_.has_value(); }

  void OnStart() override;
  void OnFrame() override;

 private:
  void Ask(size_t source, int attempt);
  void Initialize();

  std::optional<int64_t> webTime_;
  // The program's real time when the first request was sent; after an answer, the time of its arrival.
  double referenceTime_ = 0;
};

// A time as text, "2026-12-25T10:40:00.0000000Z". ReadTime accepts any time zone offset, and returns none for
// an invalid date.
std::string TimeText(int64_t unixSeconds);
std::optional<int64_t> ReadTime(const std::string& text);

// "07:03:59". Days are shown as hours.
std::string GetFormattedTime(int64_t seconds);

}  // namespace drask
