// Plates that tell how much the player has of a currency. Wherever the store is open to him, such a plate is
// also a door to what brings more, and looks like one.
#pragma once

#include "engine/ui/Kit.h"
#include "game/core/Price.h"

namespace drask {

// Over the world, where mithril and gems are spent.
engine::Label& BuildBalance(engine::Object& parent, std::string_view name, const engine::Placement& where,
                            Currency currency);

// Raid energy, and when it grows, on a plate of 48 units in height.
void BuildEnergyPlate(engine::Object& parent, const engine::Placement& where);

void LeadToStore(engine::Object& plate, const char* door, Currency currency);

}  // namespace drask
