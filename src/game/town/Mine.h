// The town's mine: what it yields at regular intervals, and what it yielded while the player was away. Its
// countdowns are in AdEnergyHandler.
#pragma once

#include <cstdint>

#include "engine/object/World.h"

namespace drask {

class Mine {
 public:
  static Mine& Instance() { return engine::World::Value<Mine>(); }

  static constexpr int MITHRIL_MINE_TERM = 60, GEM_MINE_TERM = 3600;  // seconds from one yield to the next

  int NumMiner = 1, NumGemMiner = 0;
  int MinerLevel = 0, StorageLevel = 0;
  bool isAutoHarvest = false;  // saved, but without effect
  int64_t outputMithril = 0;   // every MITHRIL_MINE_TERM
  int outputGem = 0;           // every GEM_MINE_TERM
  int storageLimit = 0;        // how much mithril the vault can hold

  void OutputMithrilCal();
  void OutputGemCal();
  void StorageLimitCal();
  int64_t LimitToVault(int64_t mithril) const;

  static constexpr int kMaxMiners = 10, kMaxGemMiners = 15;
  // `num` is the new number of miners. If it is higher than before, the player receives at once what all
  // miners yield in one interval.
  void MinerNumUpgrade(int num);
  void GemMinerNumUpgrade(int num);
  void AutoHarvestPurchase();  // sets TownPanels::isAutoHarvestPurchased: the vault has no limit any more

  // What the mine has yielded in an absence of `time` seconds: SetOfflineMithril shows it, GetOfflineMithril
  // gives it to the player.
  int64_t offlineAmount = 0;
  int offlineAmountGem = 0;
  // Since the program was started, the player has received the yield of an absence at least once.
  bool getOfflineMithrilSuccess = false;
  void SetOfflineMithril(int64_t time, int mutiple_reward);
  void GetOfflineMithril(int64_t time, int mutiple_reward);
  int64_t unpaidAbsenceSeconds = 0;  // the length of all absences whose yield the player hasn't received yet

 private:
  void CalculateOfflineYield(int64_t seconds);
};

}  // namespace drask
