#include "engine/app/Pacer.h"

namespace engine {

void Pacer::Follow(int refreshRate, int frameCap) {
  constexpr int kUsualRate = 60;
  const double rate = refreshRate > 0 ? refreshRate : kUsualRate;
  const int refreshes = std::max(static_cast<int>(std::ceil(rate / frameCap - 0.5)), 1);
  refresh_ = std::chrono::duration_cast<Moment::duration>(std::chrono::duration<double>(1 / rate));
  stay_ = refreshes * refresh_;
}

// A hair faster than the screen, until the screen makes us wait: from then on it sets the pace itself. Where
// it never does, one picture is too short every few seconds. With both equally fast, pictures could come just
// as the screen refreshes, and miss it by turns for seconds on end.
Pacer::Moment Pacer::NextFrame(Moment now, Moment::duration waited) {
  return begin_ = std::max(begin_ + waited + stay_ * 998 / 1000, now);
}

}  // namespace engine
