#include "engine/app/Pacer.h"

namespace engine {

void Pacer::SetRates(int refreshRate, int frameCap) {
  constexpr int kDefaultRate = 60;
  const double rate = refreshRate > 0 ? refreshRate : kDefaultRate;
  const int refreshes = std::max(static_cast<int>(std::ceil(rate / frameCap - 0.5)), 1);
  refreshDuration_ = std::chrono::duration_cast<Moment::duration>(std::chrono::duration<double>(1 / rate));
  frameDuration_ = refreshes * refreshDuration_;
}

// Frames follow one another slightly faster than the screen can show them, until drawing has to wait for the
// screen, which then sets the pace. If drawing never waits, one frame every few seconds is replaced too
// early. At exactly the screen's rate, frames could be ready just at the refresh: for some seconds, every
// second frame could then come too late for its refresh.
Pacer::Moment Pacer::NextFrame(Moment now, Moment::duration waitTime) {
  return frameStart_ = std::max(frameStart_ + waitTime + frameDuration_ * 998 / 1000, now);
}

}  // namespace engine
