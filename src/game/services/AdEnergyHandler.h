// Counts down what an advertisement or a mine gives again later, also while the game is closed.
#pragma once

#include "engine/object/World.h"

namespace drask {

class AdEnergyHandler : public engine::Component {
 public:
  static AdEnergyHandler* Instance() { return engine::World::Single<AdEnergyHandler>("AdEnergyHandler"); }

  // Seconds left at LAST_EXIT_TIME.
  float REMAIN_COUNTER_TIME = 0;                                       // energy
  float REMAIN_COUNTER_TIME_MITHRIL = 0, REMAIN_COUNTER_TIME_GEM = 0;  // the mine
  float REMAIN_COUNTER_TIME_MITHRIL_RAID = 0, REMAIN_COUNTER_TIME_GEM_RAID = 0;
  float REMAIN_COUNTER_TIME_DUNGEON = 0, REMAIN_COUNTER_TIME_SWEEP = 0;
  int LAST_EXIT_TIME = 0;  // Unix seconds
};

}  // namespace drask
