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

  // An ad unit (a button or panel that offers ads) holds one loaded ad, until it is shown. `onLoaded` is
  // called at once.
  void Load(int unit, const std::function<void(bool loaded)>& onLoaded = {});
  void Unload(int unit) { loaded_.erase(unit); }
  bool CanShow(int unit) const { return !isShowing_ && loaded_.contains(unit); }
  // Calls `onEarned` if the ad runs to its end, and then `onClosed` in every case.
  void Show(int unit, std::function<void()> onEarned, std::function<void()> onClosed = {});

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
