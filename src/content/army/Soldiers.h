// The soldiers' figures. Each wears a head, a body, a weapon, a shield and a mount by number: the higher the
// number, the finer the piece.
#pragma once

#include "engine/look/Figure.h"
#include "game/troops/ShapeData.h"

namespace content {

enum class SoldierKind : uint8_t { Spearman, Shieldman, Cavalry, Archer, Mage };

// Puts the figure on a soldier's object, in its first gear; its shape data dresses it from then on.
drask::ShapeData& BuildSoldier(engine::Object& soldier, SoldierKind kind);

}  // namespace content
