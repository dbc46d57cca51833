// The buttons and commands that start a battle.
#pragma once

#include <string_view>

#include "engine/object/World.h"

namespace drask {

class BattleStarts {
 public:
  static BattleStarts& Instance() { return engine::World::Value<BattleStarts>(); }

  void WaveStart();    // the start button: starts the prepared battle, or the day that the slider shows
  void RepeatStart();  // plays the last won day again, for its mithril

  // Runs a command by its name: prepares a stage ("RaidMode"), leaves the running battle ("Restart") or loses
  // it ("GameOver"), or selects the troops' formation at the castle ("DefenseMode", "TownMode").
  void GameController(std::string_view gameStat);
  // Each prepares a stage of its kind: the last stage that the player entered, if that was of the same kind,
  // else the first one.
  void ConquerMode();
  void RaidMode();
  void EventMode();
  void SeigeMode();
};

}  // namespace drask
