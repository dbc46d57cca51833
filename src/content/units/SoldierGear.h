// How the soldiers look in their gear, which gets better as their troop's level rises.
#pragma once

#include "content/figures/FigureLook.h"
#include "game/troops/GrowthSchedule.h"

namespace content {

enum class Soldier : uint8_t { Spearman, Shieldman, Cavalry, Archer, Mage };

FigureLook SoldierLook(Soldier kind, const drask::TroopGear& gear);

}  // namespace content
