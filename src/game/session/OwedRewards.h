// Adds the pending rewards of a won battle to a save record, so that the player keeps them if the game
// crashes.
#pragma once

#include <span>

#include "game/core/RewardKinds.h"

namespace drask {

class GameData;

// Ignores RaidEnergy and GameSpeedDays, which no battle pays.
void AddTo(GameData& record, std::span<const Reward> rewards);

}  // namespace drask
