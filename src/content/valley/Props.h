// Props of the landscapes: on farms, on battlefields, and in the camps of the Drask.
#pragma once

#include "content/valley/Seasons.h"

namespace content {

constexpr engine::Colour kTimber(0x7a5635), kStone(0xa9a393);

// A field in this season, with wheat or with bare soil.
engine::Shape FarmField(Season season, bool hasWheat);
engine::Shape HayBale();
engine::Shape Sheep();
engine::Shape StandingStone(int seed);

engine::Shape RuinedTower();
engine::Shape Wheel();
engine::Shape BrokenCart();
engine::Shape Stakes();
engine::Shape DeadTree(int seed);

engine::Shape Tent();  // of leather
engine::Shape DraskBanner();
engine::Shape Fire();

}  // namespace content
