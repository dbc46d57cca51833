// A stage of conquest, a raid, an event, a siege, a dungeon's floor or a day in the town: what its sheet
// tells and its battle needs. One record serves them all; the tables behind it stand in StageTables.cpp.
#pragma once

#include <string>
#include <vector>

#include "game/core/Goods.h"
#include "game/core/Price.h"
#include "game/stages/StageField.h"

namespace drask {

// Something that a win may bring on top.
struct Chance {
  Reward reward;     // with the least amount
  int64_t most = 1;  // … and the most
  float percent = 100;
};

struct Stage {
  StageId id;
  Price price;                           // to enter; an amount of 0 is free
  int fromDay = 0;                       // the survival day that opens it
  int seconds = 0;                       // until the battle ends by itself; 0: never
  int levels = 1;                        // battles one after the other
  int minWaveNum = 0, minCombatPow = 0;  // the day and the army it is meant for, where that is told

  // What a win pays for sure: the first one, and each later one.
  std::vector<Reward> first, later;
  // One hero box, by these percents: normal, unique, legendary. All 0: none.
  std::array<int, 3> boxProbability{};
  std::vector<Chance> chances;  // each by itself

  // In the language of the moment; empty where there is nothing to tell.
  std::string Title() const;
  std::string Story() const;
  std::string OpenRequirement() const;
  std::string VictoryRequirement() const;

  const std::vector<Reward>& Pays() const&;            // the next win
  const std::vector<Reward>& Pays() const&& = delete;  // they would be gone with what StageOf gives
  StageField Field(int level = 1) const { return StageFields::Instance()->At(id, level); }
};

int StagesOf(StageKind kind);
Stage StageOf(StageId id);

// What the enemies' label says. Where they grow stronger with the time, `sent` groups have come before.
int EnemyLevel(StageId id, int level = 1, int sent = 0);

// Whether the player has come far enough and the stage is not resting. What it costs doesn't count.
bool IsOpen(StageId id);
// Pays the price, or says what is missing. False: the player stays where he is.
bool Enter(StageId id);

}  // namespace drask
