// The buttons and commands that start a battle.
#pragma once

#include <string_view>

#include "engine/object/World.h"

namespace drask {

class BattleStarts {
 public:
  static BattleStarts& Instance() { return engine::World::Value<BattleStarts>(); }

  void WaveStart();    // the start button: the prepared battle, or the day that the slider shows
  void RepeatStart();  // plays the last won day again, for its mithril

  // Runs a command of the interface by its name: prepares a battle, ends it, or changes the view.
  void GameController(std::string_view gameStat);
  // Each prepares the stage of its kind that was played last.
  void ConquerMode();
  void RaidMode();
  void EventMode();
  void SeigeMode();
};

}  // namespace drask
