// The buttons and commands that start a battle.
#pragma once

#include "game/battle/Battle.h"

namespace drask {

class BattleStarts {
 public:
  static BattleStarts& Instance();

  void WaveStart();    // the start button: the prepared battle, or the day that the slider shows
  void RepeatStart();  // yesterday once more, for its mithril

  // What the interface switches by name: the field for the next battle, the defeat, the way home.
  void GameController(std::string_view gameStat);
  void ConquerMode() { GoAway(false, Battle::State::Conquer); }
  void RaidMode() { GoAway(true, Battle::State::Raid); }
  void EventMode() { GoAway(true, Battle::State::Event); }
  void SeigeMode() { GoAway(false, Battle::State::Seige); }

 private:
  void GoAway(bool isRaid, Battle::State state);
};

}  // namespace drask
