// Plates with the player's balance of a currency. In views from which the market can be opened, the plate is
// also a button that opens it.
#pragma once

#include "engine/ui/Kit.h"
#include "game/core/Price.h"

namespace drask {

// Mithril or gems, on a plate drawn over the 3D scene.
engine::Label& BuildCurrencyPlate(engine::Object& parent, std::string_view name,
                                  const engine::Placement& placement, Currency currency);

// Raid energy and the time until it rises by one. `placement` must be 48 high.
void BuildEnergyPlate(engine::Object& parent, const engine::Placement& placement);

// Makes the whole plate a button that opens the market where this currency is sold.
void AddMarketButton(engine::Object& plate, const char* name, Currency currency);

}  // namespace drask
