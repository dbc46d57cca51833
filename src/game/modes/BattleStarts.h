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

  // Runs a command by its name. "ConquerMode", "RaidMode", "EventMode" and "SeigeMode" call the functions
  // below. "Restart" leaves the running battle, and "GameOver" loses it. "DefenseMode" and "TownMode" both
  // make Formations use the units' positions at the castle.
  void GameController(std::string_view gameStat);
  // Each prepares a stage of its kind: the last stage that the player entered, if that was of the same kind,
  // else the first one.
  void ConquerMode();
  void RaidMode();
  void EventMode();
  void SeigeMode();
};

}  // namespace drask
