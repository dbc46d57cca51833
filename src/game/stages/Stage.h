// A stage of conquest, a raid, an event, a siege, a dungeon's floor or a day of town defense: what its panel
// shows and its battle needs. The values are in StageTables.cpp.
#pragma once

#include <string>
#include <vector>

#include "game/core/Price.h"
#include "game/core/RewardKinds.h"
#include "game/stages/LandAndEnemies.h"

namespace drask {

// A random extra reward of a win.
struct RandomReward {
  Reward reward;  // with the minimum amount
  int64_t maxAmount = 1;
  float percent = 100;
};

struct Stage {
  StageId id;
  Price price;          // to enter; an amount of 0 is free
  int fromDay = 0;      // the day of the castle's defense that opens the stage
  int seconds = 0;      // time limit of the battle; 0: none
  int battleCount = 1;  // battles one after the other: 3 on a floor of the crypt or the desert
  int minWaveNum = 0, minCombatPow = 0;  // the recommended day (0: none), and combat power (unused)

  // The fixed rewards of the first win and of each later one.
  std::vector<Reward> firstRewards, laterRewards;
  // Chances in percent that the hero box is normal, unique or legendary. All 0: no box.
  std::array<int, 3> boxProbability{};
  std::vector<RandomReward> randomRewards;  // decided independently of one another

  // In the current language; empty if the stage has no such text.
  std::string Title() const;
  std::string Story() const;
  std::string OpenRequirement() const;
  std::string VictoryRequirement() const;

  const std::vector<Reward>& FixedRewards() const&;            // the fixed rewards of the next win
  const std::vector<Reward>& FixedRewards() const&& = delete;  // a reference into a temporary would dangle
  LandAndEnemies FindLandAndEnemies(int battleInStage = 1) const {
    return LandAndEnemiesTable::Instance()->At(id, battleInStage);
  }
};

int StageCount(StageKind kind);
Stage StageOf(StageId id);

// The enemies' level as the player sees it. On dungeon floors it can depend on `battleInStage`, which
// counts from 1, and on the number of groups that came before.
int EnemyLevel(StageId id, int battleInStage = 1, int sentGroups = 0);

// Whether the stage can be entered now, apart from its price.
bool IsOpen(StageId id);
// Pays the price and starts an event's cool-down, or says what is missing. False if the battle can't begin.
bool PayEntry(StageId id);

}  // namespace drask
