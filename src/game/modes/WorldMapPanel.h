// The map behind the portal: every stage away from the castle has its marker there.
#pragma once

#include "game/ui/Panel.h"

namespace drask {

// From the portal. The way home leads back into the town.
void OpenWorldMap();

class WorldMapPanel : public Panel {};

}  // namespace drask
