// The balances that a screen needs, shown on the screen itself: stones where stones are spent, tickets at the
// dungeon's door.
#pragma once

#include "engine/ui/Kit.h"
#include "game/core/Price.h"

namespace drask {

// A row of balances with the last one at the place's right end. Each takes 140 × 36.
engine::Object& BuildBalanceBar(engine::Object& sheet, const engine::Placement& where,
                                std::initializer_list<Currency> currencies);

}  // namespace drask
