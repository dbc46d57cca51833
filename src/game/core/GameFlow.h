// Which view the game is in, and whether a battle runs there.
#pragma once

#include "engine/object/World.h"

namespace drask {

// Each has a bit of its own: Views.h combines them.
enum class View : uint8_t { Castle = 1, Town = 2, Battle = 4 };

class GameFlow {
 public:
  static GameFlow& Instance() { return engine::World::Value<GameFlow>(); }

  View shownView = View::Castle;  // changed by ShowView alone
  bool isCastleMode() const { return shownView == View::Castle; }
  bool isTownMode() const { return shownView == View::Town; }

  bool isGaming = false;         // a battle is being fought
  bool isGameOver = false;       // the battle that runs has been lost
  int clearCount = 0;            // unused: nothing calls CheckClear
  float castleAttackRange = 15;  // added to the range of heroes on the wall
  // After a defeat, an ad pays this random number of mithril, multiplied by the day's number.
  int gameoverAdRand = 0;
  int passedTimeInSeconds = 0;              // how long the player was away; see OfflinePanel
  engine::Ref<engine::Object> tempEffect1;  // dust over the destroyed castle

  // Both do the same: set Formations::frontTroopCase to kAtCastle.
  void DefenseMode();
  void TownMode();

  void CheckClear() { clearCount += !isGameOver; }
};

}  // namespace drask
