#include "game/core/GameFlow.h"

#include "game/core/Formations.h"

namespace drask {

void GameFlow::DefenseMode() { TownMode(); }

void GameFlow::TownMode() { Formations::Instance().frontTroopCase = kAtCastle; }

}  // namespace drask
