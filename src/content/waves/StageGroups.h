// The enemies of conquests, raids, events, sieges and the town's defense, and their buildings. Those of the
// dungeons are in content/dungeons/DungeonWaves.h.
#pragma once

#include "content/waves/DayTable.h"
#include "game/stages/LandAndEnemies.h"

namespace drask {

// Conquests, raids, events and sieges. Positions are relative to the land's origin, where the army starts. A
// raid or an event has a single group, which waits for the army; a siege's groups come in turn, repeatedly.
void FillStages(LandAndEnemiesTable& table, const EnemyLookup& lookup);
// The days of town defense. Groups come in turn, each at a random spawn point.
void FillTownDefense(LandAndEnemiesTable& table, const EnemyLookup& lookup);
// Convert between days of the castle's defense and days of town defense that are equally hard.
int CastleDayOf(int townDay);
int TownDayOf(int castleDay);

// The day of the castle's defense on which the player's army is strong enough for a stage.
int RecommendedDay(StageId stage);

}  // namespace drask
