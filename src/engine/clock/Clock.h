// The game's clocks: game time, real time, and the time of day. Game time runs at the play speed, and stops
// while the game is paused.
#pragma once

#include <chrono>
#include <functional>

namespace engine {

class Clock {
 public:
  // Game time of a step. A higher play speed means more steps a second, never longer ones: a battle runs the
  // same at every speed.
  static constexpr float kStepSeconds = 0.02f;

  // The play speed; 0 pauses the game.
  void SetScale(float scale) { scale_ = std::max(scale, 0.0f); }
  float Scale() const { return scale_; }

  float delta = 0;      // game seconds of this frame; inside a step, kStepSeconds
  float realDelta = 0;  // real seconds of this frame, limited, so that nothing jumps after a slow frame
  float unlimitedRealDelta = 0;  // the same without the limit: a hidden window may have one frame a second
  double now = 0;                // game seconds since the start
  double realNow = 0;            // the sum of all `realDelta` since the start
  int64_t frame = 0;
  float stepFraction = 0;  // how far this frame lies between the last two steps, for drawing

  // The computer's date and time; tests replace it.
  std::function<std::chrono::system_clock::time_point()> wall = [] {
    return std::chrono::system_clock::now();
  };
  int64_t UnixSeconds() const;  // since 1970 (UTC)
  std::tm LocalTime() const;    // in the player's time zone

 private:
  float scale_ = 1;
};

}  // namespace engine
