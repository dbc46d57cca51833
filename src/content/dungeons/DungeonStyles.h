// What a dungeon's rooms are made of and what stands in them, one row per style. The crypt and the desert
// change their style every five floors.
#pragma once

#include "engine/look/DrawList.h"
#include "engine/look/Particles.h"
#include "engine/look/Shape.h"

namespace content {

enum class Paving : uint8_t {
  Slabs,
  Earth,
  Sand,    // the walls have no cap stones, so that the rock looks like dunes
  Carpet,  // slabs, and a carpet from the entry to the far end
  Rings    // slabs, and rings of metal in the floor around the entry
};

struct DungeonStyle {
  // The prop stands on the ground at the origin and looks along -z, to the camera.
  using PropBuilder = engine::Shape (*)(const DungeonStyle& style, int variant);

  std::string_view name;
  engine::Colour floor, floor2;    // two kinds of slabs
  engine::Colour wall, stoneTrim;  // `stoneTrim`: of the walls' top row, and of many parts of the props
  engine::Colour cloth, metal;     // cloth: of banners and painted bands; metal: of rings and coins
  engine::Colour light;            // of the lamps
  engine::Colour pit;              // of what fills the pits
  float pitGlow = 0.3f;            // how much the pits' filling glows
  PropBuilder pillar, largeProp, lamp, wallProp;
  std::array<PropBuilder, 3> clutter;  // small props on the floor
  engine::Daylight ambientLight;       // the light without the lamps
  Paving paving = Paving::Slabs;
};

// The rows of the table of styles.
enum class DungeonStyleId : uint8_t {
  Tomb,
  Warren,  // tunnels of the goblins
  BurntCrypt,
  SoulPit,
  BuriedTemple,
  BeastRuins,
  StormGraves,
  GlassDesert,
  Trial,
  Fortress,
  MithrilVault,
  GemCave,
  Count
};
const DungeonStyle& DungeonStyleOf(DungeonStyleId styleId);

}  // namespace content
