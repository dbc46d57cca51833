// Countdowns until advertisements and events are available again, and until the mine pays. They run on while
// the game is closed. In some names, the two events are called raids.
#pragma once

#include "engine/look/Particles.h"
#include "engine/object/World.h"
#include "game/services/Countdown.h"
#include "game/town/Mine.h"

namespace drask {

class AdEnergyHandler : public engine::Component {
 public:
  static AdEnergyHandler* Instance() { return engine::World::Single<AdEnergyHandler>("AdEnergyHandler"); }

  // The lengths of the countdowns in seconds.
  static constexpr int DUNGEON_TERM = 43200, SWEEP_TERM = 1800, RAID_TERM = 86400, ENERGY_TERM = 3600;
  // If the device's clock was set back, the countdowns take longer by that time, but by no more than these
  // seconds. Without this limit, a player who corrects a clock that was a year ahead would wait for a year.
  static constexpr int64_t kMaxClockSetBack = 2 * 86400;

  // Seconds left at LAST_EXIT_TIME, as loaded from the save. Saving the game writes the countdowns' current
  // seconds instead.
  float REMAIN_COUNTER_TIME = 0;
  float REMAIN_COUNTER_TIME_MITHRIL = Mine::MITHRIL_MINE_TERM, REMAIN_COUNTER_TIME_GEM = Mine::GEM_MINE_TERM;
  float REMAIN_COUNTER_TIME_MITHRIL_RAID = RAID_TERM, REMAIN_COUNTER_TIME_GEM_RAID = RAID_TERM;
  float REMAIN_COUNTER_TIME_DUNGEON = DUNGEON_TERM, REMAIN_COUNTER_TIME_SWEEP = SWEEP_TERM;
  int64_t LAST_EXIT_TIME = 0;            // Unix seconds
  int64_t ExitTimeToSave() const;        // the value of LAST_EXIT_TIME for a save at this moment
  int64_t ComputerSleepSeconds() const;  // the computer's sleep before this frame; 0 if it didn't sleep
  double realFrameSeconds = 0;           // the real length of this frame, without such a sleep

  Countdown energyAd{ENERGY_TERM, Countdown::LabelAtEnd::SaysFree};
  Countdown dungeonAd{DUNGEON_TERM, Countdown::LabelAtEnd::SaysFree};
  Countdown sweepAd{SWEEP_TERM}, mithrilEventCountdown{RAID_TERM}, gemEventCountdown{RAID_TERM};
  Countdown mithrilMineCountdown{Mine::MITHRIL_MINE_TERM}, gemMineCountdown{Mine::GEM_MINE_TERM};

  engine::Ref<engine::Particles> MiningM, MiningD;  // pieces of mithril and of gems, shown when the mine pays

  void Reload();       // sets the countdowns of advertisements and events from the loaded save
  void BeginMining();  // starts both countdowns of the mine

  // Called after an advertisement was watched or an event entered. Each restarts its countdown.
  void OnClaim();        // also gives 1 raid energy, which conquests, events and sieges cost, too
  void OnTicketClaim();  // also gives one dungeon ticket
  void OnSweepAd();
  void OnMithrilRaid();
  void OnGemRaid();

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;

 private:
  double SecondsLeftOf(float storedSeconds) const;
  void ResumeMine();
  void RunMine();
  void RestartEventCountdown(Countdown& countdown);

  int64_t CommonCurrentTime = 0;  // Unix time of the last Reload; 0 before the first
  // Unix time of the last frame, for the mine. If the next frame comes a minute or more later, the computer
  // has slept. If the clock is set back, the later time is kept, so that correcting the clock isn't taken for
  // a sleep.
  int64_t lastMineUpdateTime_ = 0;
  // The same for the countdowns of advertisements and events. These get longer when the clock is set back,
  // and shorter again when it is corrected: see Reload.
  int64_t lastAdAndEventUpdateTime_ = 0;
};

}  // namespace drask
