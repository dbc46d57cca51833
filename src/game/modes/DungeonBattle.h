// One level of a dungeon's floor. In the crypt and the desert enemies wait, and behind them lies the way to
// the next of three levels; the trial and the bonus floors are held until the time is up; in the fortress the
// commander must fall.
#pragma once

#include "game/modes/StageBattle.h"

namespace drask {

struct Arrival;

class DungeonBattle : public StageBattle {
 public:
  explicit DungeonBattle(StageId stage, int level = 1);

  const int level;

  void Arrive() override;

 protected:
  void SetView() override;
  void Play() override;
  void TakePlaces() override;
  bool IsWon() const override;
  void TimeIsUp() override;
  void Won() override;
  void Return() override;

  Tally Earned() const override;
  std::string ResultTitle() const override;

 private:
  engine::Routine Spawn();
  void SendCommander();
  Arrival NextWaiting();  // each at his place
  Arrival NextDrawn();    // one after the other, by lot, until the end
  const EnemyGroup* DrawGroup() const;
  Arrival Prepare(const EnemyGroup* group, int spawnPoint);
  bool IsDeep() const;                    // has a way on
  std::string PlaceName(char gap) const;  // "Crypt 1 - 2"
  bool IsAtExit() const;
  void GoOn();

  int sent_ = 0;  // groups
};

}  // namespace drask
