// The town's mine with its miners, and the vault that fills while the player is away.
#pragma once

#include <cstdint>

namespace drask {

class Mine {
 public:
  int NumMiner = 1, NumGemMiner = 0;
  int MinerLevel = 0, StorageLevel = 0;
  bool isAutoHarvest = false;
  int64_t outputMithril = 0, offlineAmount = 0;
  int outputGem = 0, offlineAmountGem = 0;
};

}  // namespace drask
