// Functions that build the dungeons' props. The colours come from the dungeon's look; the number selects a
// variant.
#pragma once

#include "content/dungeons/DungeonLooks.h"

namespace content::props {

using Look = const DungeonLook&;
using engine::Shape;

// Pillars, some of them broken
Shape Column(Look, int);
Shape BrokenColumn(Look, int);
Shape SupportBeam(Look, int);
Shape Obelisk(Look, int);
Shape IronPillar(Look, int);
Shape CrystalPillar(Look, int);
Shape RuneStone(Look, int);
// Obstacles
Shape Sarcophagus(Look, int);
Shape LootHeap(Look, int);
Shape Altar(Look, int);
Shape JackalStatue(Look, int);
Shape GreatRibs(Look, int);
Shape Throne(Look, int);
Shape GemHeap(Look, int);
// Light
Shape Torch(Look, int);
Shape Brazier(Look, int);
Shape SoulLamp(Look, int);
// On the walls
Shape Banner(Look, int);
Shape SkullNiche(Look, int);
Shape Relief(Look, int);
Shape Shields(Look, int);
// Small things
Shape Bones(Look, int);
Shape Urn(Look, int);
Shape Crates(Look, int);
Shape Coins(Look, int);
Shape Rubble(Look, int);
Shape Shards(Look, int);
Shape Candles(Look, int);
Shape DryGrass(Look, int);
Shape Weapons(Look, int);

}  // namespace content::props
