// Adds a battle's pending rewards to a save record, so that the player keeps them if the game crashes.
#pragma once

#include <span>

#include "game/core/RewardKinds.h"

namespace drask {

class GameData;

// Ignores RaidEnergy and GameSpeedDays, which no battle pays.
void AddTo(GameData& record, std::span<const Reward> rewards);

}  // namespace drask
