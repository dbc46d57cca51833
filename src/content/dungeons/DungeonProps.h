// Functions that build the dungeons' props. The colours come from the dungeon's style; the number selects
// a variant.
#pragma once

#include "content/dungeons/DungeonStyles.h"

namespace content::props {

using StyleRef = const DungeonStyle&;
using engine::Shape;

// Pillars, some of them broken
Shape Column(StyleRef, int);
Shape BrokenColumn(StyleRef, int);
Shape SupportBeam(StyleRef, int);
Shape Obelisk(StyleRef, int);
Shape IronPillar(StyleRef, int);
Shape CrystalPillar(StyleRef, int);
Shape RuneStone(StyleRef, int);
// Obstacles
Shape Sarcophagus(StyleRef, int);
Shape LootHeap(StyleRef, int);
Shape Altar(StyleRef, int);
Shape JackalStatue(StyleRef, int);
Shape GreatRibs(StyleRef, int);
Shape Throne(StyleRef, int);
Shape GemHeap(StyleRef, int);
// Light
Shape Torch(StyleRef, int);
Shape FireBowl(StyleRef, int);
Shape SoulLamp(StyleRef, int);
// On the walls
Shape Banner(StyleRef, int);
Shape SkullNiche(StyleRef, int);
Shape PaintedEye(StyleRef, int);
Shape ShieldWithSwords(StyleRef, int);
// Small things
Shape Bones(StyleRef, int);
Shape Urn(StyleRef, int);
Shape Crates(StyleRef, int);
Shape Coins(StyleRef, int);
Shape Rubble(StyleRef, int);
Shape Shards(StyleRef, int);
Shape Candles(StyleRef, int);
Shape DryGrass(StyleRef, int);
Shape Weapons(StyleRef, int);

}  // namespace content::props
