// Rewarded ads: short videos that pay the player who watches to the end. There are no advertisers on the
// desktop: instead of a video, the interface shows a panel with the seconds left.
#pragma once

#include <functional>
#include <set>

namespace engine {

class RewardedAds {
 public:
  float adSeconds = 5;          // in real time
  bool loadingSucceeds = true;  // tests set it to false

  // An ad unit is a place for one loaded ad, which stays there until it is shown. Any button can show the ad
  // of any unit. `onLoaded` is called at once.
  void Load(int adUnit, const std::function<void(bool loaded)>& onLoaded = {});
  void Unload(int adUnit) { loaded_.erase(adUnit); }
  bool CanShow(int adUnit) const { return !isShowing_ && loaded_.contains(adUnit); }
  // Does nothing unless CanShow(adUnit). Calls `onEarned` if the ad runs to its end; then, or when the player
  // closes the ad early, calls `onClosed`.
  void Show(int adUnit, std::function<void()> onEarned, std::function<void()> onClosed = {});

  bool IsShowing() const { return isShowing_; }
  float SecondsLeft() const { return secondsLeft_; }
  void Close();  // the player closes the ad early, and earns nothing

  void Update(float realSeconds);

 private:
  void End(bool wasWatched);

  std::set<int> loaded_;
  bool isShowing_ = false;
  float secondsLeft_ = 0;
  std::function<void()> onEarned_, onClosed_;
};

}  // namespace engine
