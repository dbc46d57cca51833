// What people and Drask have built in the valley, away from where armies walk: the mill and a farm in the
// west, another farm in the east, the Drask's camp in the north.
#pragma once

#include "content/valley/Seasons.h"

namespace content {

void BuildLandmarks(engine::Object& land, Seasons& seasons);

}  // namespace content
