// Functions that build the dungeons' props. The colours come from the dungeon's style; the number selects
// a variant.
#pragma once

#include "content/dungeons/DungeonStyles.h"

namespace content::props {

using RoomStyle = const DungeonStyle&;
using engine::Shape;

// Pillars, some of them broken
Shape Column(RoomStyle, int);
Shape BrokenColumn(RoomStyle, int);
Shape SupportBeam(RoomStyle, int);
Shape Obelisk(RoomStyle, int);
Shape IronPillar(RoomStyle, int);
Shape CrystalPillar(RoomStyle, int);
Shape RuneStone(RoomStyle, int);
// Obstacles
Shape Sarcophagus(RoomStyle, int);
Shape LootHeap(RoomStyle, int);
Shape Altar(RoomStyle, int);
Shape JackalStatue(RoomStyle, int);
Shape GreatRibs(RoomStyle, int);
Shape Throne(RoomStyle, int);
Shape GemHeap(RoomStyle, int);
// Light
Shape Torch(RoomStyle, int);
Shape Brazier(RoomStyle, int);
Shape SoulLamp(RoomStyle, int);
// On the walls
Shape Banner(RoomStyle, int);
Shape SkullNiche(RoomStyle, int);
Shape Relief(RoomStyle, int);
Shape Shields(RoomStyle, int);
// Small things
Shape Bones(RoomStyle, int);
Shape Urn(RoomStyle, int);
Shape Crates(RoomStyle, int);
Shape Coins(RoomStyle, int);
Shape Rubble(RoomStyle, int);
Shape Shards(RoomStyle, int);
Shape Candles(RoomStyle, int);
Shape DryGrass(RoomStyle, int);
Shape Weapons(RoomStyle, int);

}  // namespace content::props
