// Raid energy: it fills up by itself, one point per period, also while the game is closed. The player spends
// it on conquests, raids, events and sieges.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Label.h"

namespace drask {

class TimedRewards : public engine::Component {
 public:
  static TimedRewards* Instance() { return engine::World::Single<TimedRewards>("TimedRewards"); }

  static constexpr int BASE_MAX_RAID_ENERGY = 7;
  static constexpr int maxTime = 420;  // seconds of a period

  int Energy() const;
  int GetMaxEnergy() const;
  // False if there is too little: the player is then asked whether he wants to go to the market.
  bool UseEnergy(int amount);
  int64_t SecondsLeft() const;  // of this period
  std::string GetFormattedTime() const;

  void OnStart() override;
  void OnFrame() override;

 private:
  void LoadTimerData();
  void BeginPeriod(int64_t start);

  bool isInitialized_ = false;
  int64_t periodStart_ = 0;  // Unix seconds
};

// Shows the energy, and the time until it rises by one.
class TimedRewardsInterface2 : public engine::Component {
 public:
  engine::Label *energyStatus = nullptr, *timerText = nullptr;
  void OnFrame() override;
};

}  // namespace drask
