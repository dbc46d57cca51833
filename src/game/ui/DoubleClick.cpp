#include "game/ui/DoubleClick.h"

#include "engine/object/World.h"

namespace drask {
namespace {

constexpr double kMaxSecondsBetweenClicks = 0.5;

double Now() { return engine::World::Current().clock.realNow; }

}  // namespace

bool DoubleClickBlocker::AcceptsClick(int item) {
  const double now = Now();
  if (item_ == item && now - lastClickTime_ < kMaxSecondsBetweenClicks) return false;
  item_ = item;
  lastClickTime_ = now;
  return true;
}

// The second click of a quick series doesn't count, as it may be an accidental double click. The later ones
// do, but not for items that are worth more than the first one.
bool ClickSeriesFilter::AcceptsClick(int itemValue) {
  const double now = Now();
  const bool isSameSeries = now - std::exchange(lastClickTime_, now) < kMaxSecondsBetweenClicks;
  clicks_ = isSameSeries ? clicks_ + 1 : 1;
  if (!isSameSeries) firstValue_ = itemValue;
  return clicks_ != 2 && itemValue <= firstValue_;
}

}  // namespace drask
