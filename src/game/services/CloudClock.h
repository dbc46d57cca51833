// What time it is for prizes and absences: a web time service's answer, so that the device's clock does not
// matter, and the device's own where no service answers.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Signal.h"

namespace drask {

class CloudClock : public engine::Component {
 public:
  static CloudClock* Instance() { return engine::World::Single<CloudClock>("CloudClock"); }

  static constexpr int maxRetries = 3;          // for each source
  static constexpr float kPatienceSeconds = 5;  // for all of them

  // Addresses that answer with a JSON record holding `currentDateTime` or `datetime`. They are asked in
  // order.
  std::vector<std::string> cloudClockList;

  bool isInitialized = false;     // nobody is paid for time before this
  engine::Signal<> onInitialize;  // once a run
  int64_t Now() const;            // Unix seconds
  bool IsFromWeb() const { return webTime_.has_value(); }

  void OnStart() override;
  void OnFrame() override;

 private:
  void Ask(size_t source, int attempt);
  void Initialize();

  std::optional<int64_t> webTime_;
  double since_ = 0;  // when the search began, then when the web time came
};

// A moment as text, "2026-12-25T10:40:00.0000000Z". Reading takes any offset, and none of what is no date.
std::string TimeText(int64_t unixSeconds);
std::optional<int64_t> ReadTime(const std::string& text);

// "07:03:59". Days are told as hours.
std::string GetFormattedTime(int64_t seconds);

}  // namespace drask
