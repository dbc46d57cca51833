// What people and Drask have built in the valley, away from where armies walk: the mill and its fields in the
// west, orchards in the east, the burnt camp in the north.
#pragma once

#include "content/valley/Seasons.h"

namespace content {

void BuildLandmarks(engine::Object& land, Seasons& seasons);

}  // namespace content
