// The buttons and commands that start a battle.
#pragma once

#include <string_view>

#include "engine/object/World.h"

namespace drask {

class BattleStarts {
 public:
  static BattleStarts& Instance() { return engine::World::Value<BattleStarts>(); }

  void WaveStart();    // the start button: the prepared battle, or the day that the slider shows
  void RepeatStart();  // yesterday once more, for its mithril

  // What the interface switches by name: the field for the next battle, the defeat, the way home.
  void GameController(std::string_view gameStat);
  void ConquerMode();
  void RaidMode();
  void EventMode();
  void SeigeMode();
};

}  // namespace drask
