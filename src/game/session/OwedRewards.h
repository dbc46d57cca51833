// Writes into a save record what a won battle still owes: who wins, and whose computer fails before he has
// taken the reward, finds it among his things.
#pragma once

#include <span>

#include "game/core/Goods.h"

namespace drask {

class GameData;

// Energy and days of game speed are no things of the record, and no battle pays them.
void AddTo(GameData& record, std::span<const Reward> owed);

}  // namespace drask
