// Plays the town's defense and the dungeons automatically, with a party as strong as the stage expects.
#pragma once

#include <string>
#include <vector>

namespace drask {

// `args`: a kind, a stage and a day, of which the last ones may be missing. The party is as strong as a
// player's on that day of the main game, the castle's defense; without a day, as strong as the stage expects.
// Fails if the party doesn't win a stage most times.
int TryModes(const std::vector<std::string>& args);

// Starts a battle of this kind in the running game, with a party that fits it. False if there is no such
// stage.
bool BeginMode(const std::string& kind, int stage);

// Moves the party with the joystick towards the nearest enemy, or the exit, unless it fights.
void Steer();

// The day of the main game on which a player is strong enough to win this stage of a dungeon or of the town's
// defense; 0 for an unknown kind. For conquests, raids, events and sieges, see RecommendedDay.
int RecommendedDayForDungeonOrTown(const std::string& kind, int stage);

}  // namespace drask
