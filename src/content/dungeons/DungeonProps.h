// Functions that build the dungeons' props. The colours come from the dungeon's style; the number selects
// a variant.
#pragma once

#include "content/dungeons/DungeonLooks.h"

namespace content::props {

using Style = const DungeonStyle&;
using engine::Shape;

// Pillars, some of them broken
Shape Column(Style, int);
Shape BrokenColumn(Style, int);
Shape SupportBeam(Style, int);
Shape Obelisk(Style, int);
Shape IronPillar(Style, int);
Shape CrystalPillar(Style, int);
Shape RuneStone(Style, int);
// Obstacles
Shape Sarcophagus(Style, int);
Shape LootHeap(Style, int);
Shape Altar(Style, int);
Shape JackalStatue(Style, int);
Shape GreatRibs(Style, int);
Shape Throne(Style, int);
Shape GemHeap(Style, int);
// Light
Shape Torch(Style, int);
Shape Brazier(Style, int);
Shape SoulLamp(Style, int);
// On the walls
Shape Banner(Style, int);
Shape SkullNiche(Style, int);
Shape Relief(Style, int);
Shape Shields(Style, int);
// Small things
Shape Bones(Style, int);
Shape Urn(Style, int);
Shape Crates(Style, int);
Shape Coins(Style, int);
Shape Rubble(Style, int);
Shape Shards(Style, int);
Shape Candles(Style, int);
Shape DryGrass(Style, int);
Shape Weapons(Style, int);

}  // namespace content::props
