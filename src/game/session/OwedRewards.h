// Adds the pending rewards of a won battle to a save record, so that no crash can cost the player any.
#pragma once

#include <span>

#include "game/core/Goods.h"

namespace drask {

class GameData;

// Energy and days of game speed are no things of the record, and no battle pays them.
void AddTo(GameData& record, std::span<const Reward> owed);

}  // namespace drask
