// When frames begin and when their pictures are shown, so that every picture stays on the screen equally
// long.
#pragma once

#include <chrono>

namespace engine {

class Pacer {
 public:
  using Moment = std::chrono::steady_clock::time_point;

  explicit Pacer(Moment now) : begin_(now) {}

  // A picture stays for a whole number of refreshes, as near to the cap as they come. Rate 0: not known.
  void Follow(int refreshRate, int frameCap);
  // Half a refresh ahead of the screen: neither a late picture misses it nor an early one comes too soon.
  Moment ShowTime() const { return begin_ + stay_ - refresh_ / 2; }
  // To be asked once the picture is handed over, which had to wait for the screen before it could be drawn.
  Moment NextFrame(Moment now, Moment::duration waited);

 private:
  Moment begin_;  // of the frame
  Moment::duration refresh_{}, stay_{};
};

}  // namespace engine
