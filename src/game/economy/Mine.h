// The town's mine, which pays every minute, and the vault that keeps what the miners dig while the player is away.
#pragma once

#include "engine/routine/Routine.h"

namespace drask {

class Mine {
 public:
  static constexpr int MITHRIL_MINE_TERM = 60;  // seconds

  int NumMiner = 1, NumGemMiner = 0;
  int MinerLevel = 0, StorageLevel = 0;
  bool isAutoHarvest = false;

  int64_t OutputMithril() const { return int64_t{NumMiner} * (400 + 8 * MinerLevel); }  // a term
  int StorageLimit() const { return 6000 * StorageLevel + 10000; }
  int64_t OfflineMithril(int64_t seconds) const;

  void StartMining();
  // Hands over what the vault has gathered since the last visit.
  void OfferOfflineMithril();

 private:
  engine::RoutineHandle mining_;
};

}  // namespace drask
