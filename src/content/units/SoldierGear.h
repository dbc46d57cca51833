// How the soldiers look at every stage of their gear, from a farmer's hood to gold.
#pragma once

#include "content/figures/FigureLook.h"
#include "game/troops/GrowthSchedule.h"

namespace content {

enum class Soldier : uint8_t { Spearman, Shieldman, Cavalry, Archer, Mage };

FigureLook SoldierLook(Soldier kind, const drask::TroopGear& gear);

}  // namespace content
