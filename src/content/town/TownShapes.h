// What the town's ten buildings look like: an empty site, then one look a level.
#pragma once

#include "engine/look/Shape.h"

namespace content {

engine::Shape SiteShape(int building);                     // the first beams, and a sign for the price
engine::Shape TownBuildingShape(int building, int level);  // levels from 1
engine::Shape FountainShape();
engine::Shape TownGreenShape();  // ways, hedges, flowers and flags
engine::Shape PortalShape();     // the arch that leads to conquests
engine::Shape EventSignShape();

}  // namespace content
