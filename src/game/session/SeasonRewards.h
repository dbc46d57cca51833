// Rewards for players of the first season: three gifts, one after the other.
#pragma once

#include "engine/object/World.h"

namespace drask {

class SeasonRewards {
 public:
  static SeasonRewards& Instance() { return engine::World::Value<SeasonRewards>(); }

  bool isGetSeasonRankingReward = false;  // all three were claimed
  bool isGetLbRankingReward = false;

  void GetSv1Reward();
  void GetInfi1Reward();
  void GetSeason1Reward();
};

}  // namespace drask
