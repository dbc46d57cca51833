#include "engine/services/RewardedAds.h"

namespace engine {

void RewardedAds::Load(int adUnit, const std::function<void(bool)>& onLoaded) {
  if (loadingSucceeds) loaded_.insert(adUnit);
  if (onLoaded) onLoaded(loadingSucceeds);
}

void RewardedAds::Show(int adUnit, std::function<void()> onEarned, std::function<void()> onClosed) {
  if (!CanShow(adUnit)) return;
  loaded_.erase(adUnit);
  isShowing_ = true;
  secondsLeft_ = adSeconds;
  onEarned_ = std::move(onEarned);
  onClosed_ = std::move(onClosed);
}

void RewardedAds::Update(float realSeconds) {
  if (!isShowing_) return;
  secondsLeft_ -= realSeconds;
  if (secondsLeft_ <= 0) End(/*wasWatched=*/true);
}

void RewardedAds::Close() {
  if (isShowing_) End(/*wasWatched=*/false);
}

void RewardedAds::End(bool wasWatched) {
  isShowing_ = false;
  secondsLeft_ = 0;
  const auto onEarned = std::exchange(onEarned_, {});
  const auto onClosed = std::exchange(onClosed_, {});
  if (wasWatched && onEarned) onEarned();
  if (onClosed) onClosed();
}

}  // namespace engine
