// Adds the pending rewards of a won battle to a save record, so that no crash can cost the player any.
#pragma once

#include <span>

#include "game/core/RewardKinds.h"

namespace drask {

class GameData;

// Ignores energy and days of game speed, which no battle pays.
void AddTo(GameData& record, std::span<const Reward> rewards);

}  // namespace drask
