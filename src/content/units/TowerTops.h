// The models on top of the towers. They show what a tower shoots, or which bonus it gives.
#pragma once

#include "engine/look/Shape.h"

namespace content::tower_tops {

engine::Shape Ballista(engine::Colour accent);
engine::Shape ArrowRack(engine::Colour accent);  // shoots at flyers
engine::Shape FireBowl(engine::Colour accent);
engine::Shape Ice(engine::Colour accent);
engine::Shape Portal(engine::Colour accent);

// Statues of marble; `accent` colours their weapons and belts.
engine::Shape Shieldman(engine::Colour accent);
engine::Shape Bowman(engine::Colour accent);
engine::Shape Wizard(engine::Colour accent);

engine::Shape Coins(engine::Colour accent);
engine::Shape Star(engine::Colour accent);
engine::Shape Fountain(engine::Colour accent);

}  // namespace content::tower_tops
