// The daily reward: seven days in a row, one claim in 24 hours; after a missed day it starts over. A claim
// also renews the daily quests, the lucky box, and the market's offers of hero cards and of a guardian stone.
#pragma once

#include "engine/object/World.h"
#include "game/items/Reward.h"

namespace drask {

class DailyRewards : public engine::Component {
 public:
  static DailyRewards* Instance() { return engine::World::Single<DailyRewards>("DailyRewards"); }

  static constexpr int kDays = 7;

  int availableReward = 0;     // the day that can be claimed now; 0 for none
  int lastReward = 0;          // the last claimed day of the present seven; 0 for none
  int64_t lastRewardTime = 0;  // Unix seconds
  int debugTime = 0;           // hours added by a developer

  Reward GetReward(int day) const;    // of day 1 to 7; mithril prizes grow as the game goes on
  int64_t GetTimeDifference() const;  // seconds to the next reward; 0 while one can be claimed
  void CheckRewards();                // finds out which day can be claimed now
  // Pays the prize and the finished daily quests, and starts new quests. Returns all rewards, the prize
  // first; empty if there was no prize to claim.
  std::vector<Reward> ClaimPrize();
  void Reset();  // as if nothing was ever claimed

  void OnStart() override;
  void OnFrame() override;

 private:
  int64_t Now() const;
  int64_t DaysSinceClaim() const;  // whole days
  void CheckAfterStart();          // called as soon as CloudClock knows the time

  bool opensWindow_ = false;  // opens the prize's window by itself, once, as soon as no other panel is open
  int lastDate_ = 0;          // the player's calendar day in the last frame
};

}  // namespace drask
