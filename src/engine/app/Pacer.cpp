#include "engine/app/Pacer.h"

namespace engine {

void Pacer::SetRates(int refreshRate, int frameCap) {
  constexpr int kDefaultRate = 60;
  const double rate = refreshRate > 0 ? refreshRate : kDefaultRate;
  const int refreshes = std::max(static_cast<int>(std::ceil(rate / frameCap - 0.5)), 1);
  refreshDuration_ = std::chrono::duration_cast<Moment::duration>(std::chrono::duration<double>(1 / rate));
  frameDuration_ = refreshes * refreshDuration_;
}

// The frames follow each other 0.2% faster than the screen shows them. So they run ahead of the screen until
// the driver blocks drawing for `vsyncWait`; from then on, the screen sets the pace. If the driver never
// blocks, one frame every few seconds is shown for one refresh less than the others, or not at all. That is
// better than frames at exactly the screen's rate: they could be ready just at the refresh, and for some
// seconds, many of them could miss it.
Pacer::Moment Pacer::NextFrame(Moment now, Moment::duration vsyncWait) {
  return frameStart_ = std::max(frameStart_ + vsyncWait + frameDuration_ * 998 / 1000, now);
}

}  // namespace engine
