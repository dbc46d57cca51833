// Rewards for players who took part in the first ranking season, which is over: three gifts. Each is offered
// in a dialog after the previous one was claimed.
#pragma once

#include "engine/object/World.h"

namespace drask {

class SeasonRewards {
 public:
  static SeasonRewards& Instance() { return engine::World::Value<SeasonRewards>(); }

  bool isGetSeasonRankingReward = false;  // all three were claimed
  bool isGetLbRankingReward = false;      // not used, but kept in the save record

  void GetSv1Reward();      // offers mythic stones for the day reached
  void GetInfi1Reward();    // offers joker cards for the best day of the infinity mode
  void GetSeason1Reward();  // offers a relic, and raises the player's day to the one reached, up to a limit
};

}  // namespace drask
