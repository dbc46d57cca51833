#include "game/boxes/BoxManager.h"

#include "engine/object/Show.h"

namespace drask {

void BoxManager::AlertBoxOpenChecker() { engine::Show(BoxAlert, numUniqueBox > 0 || numLegendBox > 0); }

}  // namespace drask
