// The models on top of the towers. They show what a tower shoots, or which bonus it gives.
#pragma once

#include "engine/look/Shape.h"

namespace content::tower_tops {

engine::Shape Ballista(engine::Colour light);
engine::Shape BoltRack(engine::Colour light);  // aims high
engine::Shape Brazier(engine::Colour light);
engine::Shape Ice(engine::Colour light);
engine::Shape Gate(engine::Colour light);  // a portal

// Statues of marble; `light` colours their weapons and belts.
engine::Shape Shieldman(engine::Colour light);
engine::Shape Bowman(engine::Colour light);
engine::Shape Wizard(engine::Colour light);

engine::Shape Coins(engine::Colour light);
engine::Shape Star(engine::Colour light);
engine::Shape Fountain(engine::Colour light);

}  // namespace content::tower_tops
