// Counts down what an advertisement, a raid or the mine gives again later, also while the game is closed.
#pragma once

#include "engine/look/Particles.h"
#include "engine/object/World.h"
#include "game/services/Countdown.h"
#include "game/town/Mine.h"

namespace drask {

class AdEnergyHandler : public engine::Component {
 public:
  static AdEnergyHandler* Instance() { return engine::World::Single<AdEnergyHandler>("AdEnergyHandler"); }

  static constexpr int DUNGEON_TERM = 43200, SWEEP_TERM = 1800, RAID_TERM = 86400, ENERGY_TERM = 3600;
  // Who sets his clock back waits longer, but not for months because it was wrong before.
  static constexpr int64_t kMostSetBack = 2 * 86400;

  // As they were when the record was loaded: seconds left at LAST_EXIT_TIME. Every save writes what is left
  // by then.
  float REMAIN_COUNTER_TIME = 0;
  float REMAIN_COUNTER_TIME_MITHRIL = Mine::MITHRIL_MINE_TERM, REMAIN_COUNTER_TIME_GEM = Mine::GEM_MINE_TERM;
  float REMAIN_COUNTER_TIME_MITHRIL_RAID = RAID_TERM, REMAIN_COUNTER_TIME_GEM_RAID = RAID_TERM;
  float REMAIN_COUNTER_TIME_DUNGEON = DUNGEON_TERM, REMAIN_COUNTER_TIME_SWEEP = SWEEP_TERM;
  int64_t LAST_EXIT_TIME = 0;     // Unix seconds
  int64_t ExitTime() const;       // for a save at this moment
  int64_t SecondsAsleep() const;  // since the last frame: the computer slept
  double awakeSeconds = 0;        // of this frame, without such a sleep

  Countdown energyAd{ENERGY_TERM, Countdown::Ready::SaysFree};
  Countdown dungeonAd{DUNGEON_TERM, Countdown::Ready::SaysFree};
  Countdown sweepAd{SWEEP_TERM}, mithrilRaid{RAID_TERM}, gemRaid{RAID_TERM};
  Countdown mithrilMine{Mine::MITHRIL_MINE_TERM}, gemMine{Mine::GEM_MINE_TERM};

  engine::Ref<engine::Particles> MiningM, MiningD;  // fly up at the mine when it pays mithril, and gems

  void Reload();       // another record was handed out
  void BeginMining();  // with the first term

  // An advertisement was watched, or a raid was entered.
  void OnClaim();        // a raid energy
  void OnTicketClaim();  // a dungeon ticket
  void OnSweepAd();
  void OnMithrilRaid();
  void OnGemRaid();

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;

 private:
  double LeftOf(float stored) const;
  void ResumeMine();
  void RunMine();
  void EnterRaid(Countdown& raid);

  int64_t CommonCurrentTime = 0;  // when this run began; 0 before
  // The latest Unix second that a frame has seen. Time before it is never paid again, even if the clock is
  // set back and forward.
  int64_t countedUntil_ = 0;
  // The same for the cool-downs. A start with a clock set back prolongs them; correcting the clock takes that
  // off again.
  int64_t waitedUntil_ = 0;
};

}  // namespace drask
