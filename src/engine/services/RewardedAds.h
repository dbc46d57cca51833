// Rewarded ads: short videos that pay the player who watches to the end. There are no advertisers on the
// desktop: the interface draws a panel of its own from `IsShowing` and `SecondsLeft`.
#pragma once

#include <functional>
#include <set>

namespace engine {

class RewardedAds {
 public:
  float length = 5;       // real seconds of an ad
  bool available = true;  // whether loading one succeeds

  // An ad unit (a button or panel that offers ads) holds one loaded ad, until it is shown. `done` is called
  // at once.
  void Load(int unit, const std::function<void(bool loaded)>& done = {});
  void Unload(int unit) { loaded_.erase(unit); }
  bool CanShow(int unit) const { return !showing_ && loaded_.contains(unit); }
  // `earned` is called at most once, when the ad has run to its end; `closed` in every case.
  void Show(int unit, std::function<void()> earned, std::function<void()> closed = {});

  bool IsShowing() const { return showing_; }
  float SecondsLeft() const { return secondsLeft_; }
  void Close();  // the player leaves early and is paid nothing

  void Update(float realSeconds);

 private:
  void End(bool paid);

  std::set<int> loaded_;
  bool showing_ = false;
  float secondsLeft_ = 0;
  std::function<void()> earned_, closed_;
};

}  // namespace engine
