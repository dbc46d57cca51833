#include "engine/services/RewardedAds.h"

namespace engine {

void RewardedAds::Load(int unit, const std::function<void(bool)>& done) {
  if (available) loaded_.insert(unit);
  if (done) done(available);
}

void RewardedAds::Show(int unit, std::function<void()> earned, std::function<void()> closed) {
  if (!CanShow(unit)) return;
  loaded_.erase(unit);
  showing_ = true;
  secondsLeft_ = length;
  earned_ = std::move(earned);
  closed_ = std::move(closed);
}

void RewardedAds::Update(float realSeconds) {
  if (!showing_) return;
  secondsLeft_ -= realSeconds;
  if (secondsLeft_ <= 0) End(true);
}

void RewardedAds::Close() {
  if (showing_) End(false);
}

void RewardedAds::End(bool paid) {
  showing_ = false;
  secondsLeft_ = 0;
  const auto earned = std::exchange(earned_, {});
  const auto closed = std::exchange(closed_, {});
  if (paid && earned) earned();
  if (closed) closed();
}

}  // namespace engine
