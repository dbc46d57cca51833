// The looks of heroes, enemies, animals and the people of the town.
#pragma once

#include <span>

#include "content/figures/FigureLook.h"

namespace content {

constexpr Colour kBone{0xece2c4};

std::span<const FigureLook> HeroLooks();            // by hero number
std::span<const FigureLook> EnemyLooks();           // by enemy kind
std::span<const FigureLook> BossLooks();            // by boss kind
std::span<const FigureLook> DungeonMonsterLooks();  // by index in DungeonMonsters()
std::span<const FigureLook> StageBossLooks();       // of raids, events and the fortress
std::span<const FigureLook> AnimalLooks();
std::span<const FigureLook> TownPeopleLooks();  // a wall archer, a mage, a miner and a villager

}  // namespace content
