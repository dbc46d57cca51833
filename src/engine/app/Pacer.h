// Frame pacing: when frames begin and when they are shown, so that each stays on the screen equally long.
#pragma once

#include <chrono>

namespace engine {

class Pacer {
 public:
  using Moment = std::chrono::steady_clock::time_point;

  explicit Pacer(Moment now) : frameStart_(now) {}

  // Each frame is shown for a whole number of the screen's refreshes, as near to 1 / `frameCap` seconds as
  // possible. So the frame rate may be higher than `frameCap`. `refreshRate` is 0 if it isn't known.
  void SetRates(int refreshRate, int frameCap);
  // When to hand the frame to the screen: half a refresh before it is due, so that a small delay doesn't make
  // it miss its refresh.
  Moment WhenToShowFrame() const { return frameStart_ + frameDuration_ - refreshDuration_ / 2; }
  // Returns when the next frame begins. Call it after a frame was shown. `vsyncWait` is how long the driver
  // blocked drawing until the screen's next refresh.
  Moment NextFrame(Moment now, Moment::duration vsyncWait);

 private:
  Moment frameStart_;
  Moment::duration refreshDuration_{}, frameDuration_{};
};

}  // namespace engine
