// The castle as a part of the play scene.
#pragma once

#include "engine/animation/Animator.h"
#include "game/castle/CastleLook.h"

namespace drask {
class CastleManager;
}  // namespace drask

namespace content {

// The castle with its manager, its model, which follows the castle's level, and its gate.
drask::CastleManager& BuildCastle(engine::Object& root);

// The model alone. It always shows `look`, which must outlive it; the returned animator opens the gate.
engine::Animator& BuildCastleModel(engine::Object& container, const drask::CastleLook& look);

// Where the camera stands for the seven sizes of the castle: in front of it, and beside the battle.
void AddCastleCameraAnchors(engine::Object& root);

}  // namespace content
