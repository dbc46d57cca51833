#include "content/dungeons/DungeonStyles.h"

#include "content/dungeons/DungeonProps.h"

namespace content {
namespace {

using namespace props;
using engine::Colour;
using engine::Daylight;

// The light of underground rooms: what is far from the party fades into `dark`. `viewCentreLight` is the
// strength of the light around the party.
constexpr Daylight UndergroundLight(Colour sun, Colour sky, Colour dark, float viewCentreLight = 1.6f) {
  return {.toSun = {0.35f, 0.8f, -0.5f},
          .sun = sun,
          .sky = sky,
          .ground = dark,
          .sunPower = 1.6f,
          .skyPower = 0.85f,
          .skyTop = dark,
          .horizon = dark,
          .fogStart = 5,
          .fogEnd = 40,
          .isFogAroundViewCentre = true,
          .viewCentreLight = viewCentreLight,
          .shadowRange = 60};
}

// clang-format off
const DungeonStyle kStyles[] = {
    {.name = "tomb",
     .floor = Colour(0x8d9ab0), .floor2 = Colour(0x7c8aa3), .wall = Colour(0x4c5870), .stoneTrim = Colour(0x8694a8),
     .cloth = Colour(0x7a2f48), .metal = Colour(0xb89a5a), .light = Colour(0xffb04a), .pit = Colour(0x1c2432), .pitGlow = 0,
     .pillar = Column, .largeProp = Sarcophagus, .lamp = Torch, .wallProp = SkullNiche, .clutter = {Bones, Urn, Candles},
     .ambientLight = UndergroundLight(Colour(0xf6e8e0), Colour(0x7488b0), Colour(0x0a0d18))},
    {.name = "warren",  // the goblins' tunnels
     .floor = Colour(0x8a6a4a), .floor2 = Colour(0x7c5e42), .wall = Colour(0x6a4c36), .stoneTrim = Colour(0x8a6848),
     .cloth = Colour(0xb8452c), .metal = Colour(0xd8a040), .light = Colour(0xffa03a), .pit = Colour(0x5a8a2c), .pitGlow = 0.55f,
     .pillar = SupportBeam, .largeProp = LootHeap, .lamp = FireBowl, .wallProp = ShieldWithSwords, .clutter = {Crates, Coins, Weapons},
     .ambientLight = UndergroundLight(Colour(0xffe0b0), Colour(0x9a7a58), Colour(0x140c08)), .paving = Paving::Earth},
    {.name = "burnt crypt",
     .floor = Colour(0x5c4a50), .floor2 = Colour(0x503f46), .wall = Colour(0x43343c), .stoneTrim = Colour(0x7a5c58),
     .cloth = Colour(0x8a2420), .metal = Colour(0x8a6a50), .light = Colour(0xff6a2a), .pit = Colour(0xff6a1e), .pitGlow = 1,
     .pillar = BrokenColumn, .largeProp = Sarcophagus, .lamp = FireBowl, .wallProp = SkullNiche, .clutter = {Bones, Rubble, Rubble},
     .ambientLight = UndergroundLight(Colour(0xffc8a0), Colour(0x8a5450), Colour(0x140807), 3.2f)},
    {.name = "soul pit",
     .floor = Colour(0x48606a), .floor2 = Colour(0x3e545e), .wall = Colour(0x32424e), .stoneTrim = Colour(0x5c8088),
     .cloth = Colour(0x3a2a5c), .metal = Colour(0x7a8a90), .light = Colour(0x6affb4), .pit = Colour(0x2ad89a), .pitGlow = 0.9f,
     .pillar = RuneStone, .largeProp = Altar, .lamp = SoulLamp, .wallProp = Banner, .clutter = {Bones, Shards, Candles},
     .ambientLight = UndergroundLight(Colour(0xb0f0e0), Colour(0x4a8a88), Colour(0x060f10), 2.6f)},
    {.name = "buried temple",
     .floor = Colour(0xd8b47a), .floor2 = Colour(0xcca66c), .wall = Colour(0xb88a54), .stoneTrim = Colour(0xe0c088),
     .cloth = Colour(0x2c6a94), .metal = Colour(0xe8b040), .light = Colour(0xffc050), .pit = Colour(0x3aa0b8), .pitGlow = 0.35f,
     .pillar = Obelisk, .largeProp = JackalStatue, .lamp = FireBowl, .wallProp = PaintedEye, .clutter = {Urn, Urn, Rubble},
     .ambientLight = UndergroundLight(Colour(0xfff0c8), Colour(0xb09870), Colour(0x2c1e14), 0.7f)},
    {.name = "beast ruins",
     .floor = Colour(0xdcb070), .floor2 = Colour(0xd0a264), .wall = Colour(0xc08a50), .stoneTrim = Colour(0xe2b474),
     .cloth = Colour(0xb8552c), .metal = Colour(0xd8a040), .light = Colour(0xffd060), .pit = Colour(0x38b0a0), .pitGlow = 0.3f,
     .pillar = BrokenColumn, .largeProp = GreatRibs, .lamp = FireBowl, .wallProp = PaintedEye, .clutter = {DryGrass, Bones, Rubble},
     .ambientLight = UndergroundLight(Colour(0xffe8b0), Colour(0xc8a070), Colour(0x4a2c18), 0.7f), .paving = Paving::Sand},
    {.name = "storm graves",
     .floor = Colour(0x9a86a0), .floor2 = Colour(0x8c7894), .wall = Colour(0x74607e), .stoneTrim = Colour(0xb09cb8),
     .cloth = Colour(0x3c3a8a), .metal = Colour(0xc8a860), .light = Colour(0x6fe0ff), .pit = Colour(0x3a6ae0), .pitGlow = 0.8f,
     .pillar = Obelisk, .largeProp = Sarcophagus, .lamp = SoulLamp, .wallProp = PaintedEye, .clutter = {Urn, Bones, DryGrass},
     .ambientLight = UndergroundLight(Colour(0xd8d0ff), Colour(0x7a70b0), Colour(0x14101f), 1.3f), .paving = Paving::Sand},
    {.name = "glass desert",
     .floor = Colour(0x70507e), .floor2 = Colour(0x644674), .wall = Colour(0x54386a), .stoneTrim = Colour(0x9a6aa8),
     .cloth = Colour(0x8a2470), .metal = Colour(0xd89ac0), .light = Colour(0xff6ad8), .pit = Colour(0xe03ab0), .pitGlow = 1,
     .pillar = CrystalPillar, .largeProp = JackalStatue, .lamp = SoulLamp, .wallProp = Banner, .clutter = {Shards, Shards, Bones},
     .ambientLight = UndergroundLight(Colour(0xffd0f0), Colour(0x90609a), Colour(0x140a1a))},
    {.name = "trial",
     .floor = Colour(0x7a88b8), .floor2 = Colour(0x6a78a8), .wall = Colour(0x3c4474), .stoneTrim = Colour(0xc8d0f0),
     .cloth = Colour(0x4a3a9a), .metal = Colour(0xf0d890), .light = Colour(0x9ad0ff), .pit = Colour(0x3a50c0), .pitGlow = 0.6f,
     .pillar = RuneStone, .largeProp = Altar, .lamp = SoulLamp, .wallProp = Banner, .clutter = {Candles, Shards, Candles},
     .ambientLight = UndergroundLight(Colour(0xe8ecff), Colour(0x7080c0), Colour(0x080a1c), 1.1f), .paving = Paving::Rings},
    {.name = "fortress",
     .floor = Colour(0x5a5460), .floor2 = Colour(0x4e4854), .wall = Colour(0x3c3642), .stoneTrim = Colour(0x6e6678),
     .cloth = Colour(0xa01c30), .metal = Colour(0xd8a040), .light = Colour(0xff7a30), .pit = Colour(0xff5a1a), .pitGlow = 1,
     .pillar = IronPillar, .largeProp = Throne, .lamp = FireBowl, .wallProp = Banner, .clutter = {Weapons, Weapons, Bones},
     .ambientLight = UndergroundLight(Colour(0xffd8c0), Colour(0x80606c), Colour(0x100808), 2.8f), .paving = Paving::Carpet},
    {.name = "mithril vault",
     .floor = Colour(0x9a7c4c), .floor2 = Colour(0x8c7044), .wall = Colour(0x705434), .stoneTrim = Colour(0xe0b050),
     .cloth = Colour(0x2c8a90), .metal = Colour(0xffd050), .light = Colour(0xffd870), .pit = Colour(0x6fe0f0), .pitGlow = 0.8f,
     .pillar = Column, .largeProp = LootHeap, .lamp = FireBowl, .wallProp = ShieldWithSwords, .clutter = {Coins, Coins, Crates},
     .ambientLight = UndergroundLight(Colour(0xfff0c0), Colour(0xb09058), Colour(0x1c1208), 1)},
    {.name = "gem cave",
     .floor = Colour(0x5c6a90), .floor2 = Colour(0x526084), .wall = Colour(0x44507a), .stoneTrim = Colour(0x7a8ab8),
     .cloth = Colour(0xc04a90), .metal = Colour(0xffa0d8), .light = Colour(0xffa0e0), .pit = Colour(0x6ad8ff), .pitGlow = 0.9f,
     .pillar = CrystalPillar, .largeProp = GemHeap, .lamp = SoulLamp, .wallProp = SkullNiche, .clutter = {Shards, GemHeap, Shards},
     .ambientLight = UndergroundLight(Colour(0xf0e0ff), Colour(0x8080c8), Colour(0x0c0c20), 1.2f), .paving = Paving::Earth},
};
// clang-format on
static_assert(std::size(kStyles) == static_cast<size_t>(DungeonStyleId::Count));

}  // namespace

const DungeonStyle& DungeonStyleOf(DungeonStyleId styleId) { return kStyles[static_cast<size_t>(styleId)]; }

}  // namespace content
