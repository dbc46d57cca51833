// What stands on the towers that do not shoot: it tells what they give.
#pragma once

#include "engine/look/Shape.h"

namespace content::tower_tops {

// Statues of marble; the light is in their weapons and belts.
engine::Shape Shieldman(engine::Colour light);
engine::Shape Bowman(engine::Colour light);
engine::Shape Wizard(engine::Colour light);

engine::Shape Coins(engine::Colour light);
engine::Shape Star(engine::Colour light);
engine::Shape Fountain(engine::Colour light);

}  // namespace content::tower_tops
