// What the town's ten buildings look like: an empty site, then one shape for each level.
#pragma once

#include "engine/look/Shape.h"

namespace content {

constexpr engine::Colour kWood{0x8a5d36}, kDarkWood{0x4a3426};

// A building of the town, with all that the scene needs to build it.
struct TownBuilding {
  glm::vec2 position;
  float yaw;  // degrees
  int levels;
  engine::Colour roof;
  engine::Shape (*siteProp)();             // on the empty site, shows what will be built there
  engine::Shape (*buildShape)(int level);  // from 1
  int upgradeEffectCount = 1;              // clouds of dust during an upgrade, one above the other
  float closeUpHeight = 6;                 // of the part of the building that must be visible in its close-up
};

const TownBuilding& TownBuildingOf(int building);
engine::Shape SiteShape(int building);  // the first beams, and a sign for the price
engine::Shape FountainShape();
engine::Shape TownDecorationShape();  // paths, hedges, flowers, wells and flags
engine::Shape EventSignShape();

}  // namespace content
