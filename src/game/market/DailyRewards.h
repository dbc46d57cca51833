// The daily prize: seven days in a row, one claim in 24 hours, and who misses a day begins again. The claim
// is also the moment at which a new day begins for everything else that comes daily.
#pragma once

#include "engine/object/World.h"
#include "game/items/Reward.h"

namespace drask {

class DailyRewards : public engine::Component {
 public:
  static DailyRewards* Instance() { return engine::World::Single<DailyRewards>("DailyRewards"); }

  static constexpr int kDays = 7;

  int availableReward = 0;     // the day that can be claimed now; 0 for none
  int lastReward = 0;          // the last claimed day; 0 for none
  int64_t lastRewardTime = 0;  // Unix seconds
  int debugTime = 0;           // hours that a developer has let pass

  Reward GetReward(int day) const;    // 1 … 7; the mithril grows with the player
  int64_t GetTimeDifference() const;  // seconds to the next prize; 0 while there is one
  void CheckRewards();
  // Pays the prize, and before it the finished daily quests that make way for new ones. The prize comes first
  // in what it returns; nothing when there was none to claim.
  std::vector<Reward> ClaimPrize();
  void Reset();  // as if nothing was ever claimed

  void OnStart() override;
  void OnFrame() override;

 private:
  int64_t Now() const;
  int64_t DaysSinceClaim() const;  // whole ones
  void Begin();

  bool greets_ = false;  // the window opens by itself, once, when nothing else is open
  int date_ = 0;         // of the gifts that everybody has been told of
};

}  // namespace drask
