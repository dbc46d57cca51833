// The castle as a part of the play scene.
#pragma once

#include "engine/object/Object.h"

namespace drask {
class CastleManager;
class UIManager;
}  // namespace drask

namespace content {

// The castle with its manager, its model, which follows the castle's level, and its gate.
drask::CastleManager& BuildCastle(engine::Object& root);

// Where the cameras stand for the seven sizes of the castle: before it, and beside the battle.
void PlaceCastleCameras(engine::Object& root, drask::UIManager& ui);

}  // namespace content
