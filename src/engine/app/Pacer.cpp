#include "engine/app/Pacer.h"

namespace engine {

void Pacer::Follow(int refreshRate, int frameCap) {
  constexpr int kUsualRate = 60;
  const double rate = refreshRate > 0 ? refreshRate : kUsualRate;
  const int refreshes = std::max(static_cast<int>(std::ceil(rate / frameCap - 0.5)), 1);
  refresh_ = std::chrono::duration_cast<Moment::duration>(std::chrono::duration<double>(1 / rate));
  shownFor_ = refreshes * refresh_;
}

// Slightly faster than the screen, until drawing has to wait for the screen, which then sets the pace. If it
// never waits, one frame every few seconds is shown too briefly. At exactly the same rate, frames could come
// just at the refresh and miss every other one for seconds.
Pacer::Moment Pacer::NextFrame(Moment now, Moment::duration waited) {
  return begin_ = std::max(begin_ + waited + shownFor_ * 998 / 1000, now);
}

}  // namespace engine
