// Frame pacing: when frames begin and when they are shown, so that each stays on the screen equally long.
#pragma once

#include <chrono>

namespace engine {

class Pacer {
 public:
  using Moment = std::chrono::steady_clock::time_point;

  explicit Pacer(Moment now) : begin_(now) {}

  // Each frame stays for a whole number of refreshes, as near to the cap as possible. Rate 0: not known.
  void Follow(int refreshRate, int frameCap);
  // Half a refresh ahead of the screen, so that a frame may be a little late or early.
  Moment ShowTime() const { return begin_ + shownFor_ - refresh_ / 2; }
  // Call it after the frame was shown. `waited`: how long drawing had to wait for the screen.
  Moment NextFrame(Moment now, Moment::duration waited);

 private:
  Moment begin_;  // of the frame
  Moment::duration refresh_{}, shownFor_{};
};

}  // namespace engine
