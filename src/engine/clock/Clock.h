// Every clock of the running game: game time that play speed and pause scale, real time, and the wall's time.
#pragma once

#include <chrono>
#include <functional>

namespace engine {

class Clock {
 public:
  // Of the game. A higher play speed takes more steps, none longer: a battle goes alike at every speed.
  static constexpr float kStepSeconds = 0.02f;

  // The play speed; 0 pauses the game.
  void SetScale(float scale) { scale_ = std::max(scale, 0.0f); }
  float Scale() const { return scale_; }

  float delta = 0;      // game seconds of this frame; inside a physics step, the step's length
  float realDelta = 0;  // real seconds of this frame, a hitch cut short: nothing on the screen jumps
  float lasted = 0;     // all of them. A window that nobody sees may have one frame a second
  double now = 0;       // game seconds since the start
  double realNow = 0;   // real seconds since the start
  int64_t frame = 0;
  float stepShare = 0;  // how far this frame lies between the last two steps, for drawing

  // Seconds since 1970 (UTC), and the player's local calendar. Tests set `wall`.
  std::function<std::chrono::system_clock::time_point()> wall = [] {
    return std::chrono::system_clock::now();
  };
  int64_t UnixSeconds() const;
  std::tm LocalTime() const;

 private:
  float scale_ = 1;
};

}  // namespace engine
