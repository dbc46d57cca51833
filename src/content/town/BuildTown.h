// The town behind the castle: ten buildings to buy, the portal, the notice board, and who lives there.
#pragma once

#include "engine/object/Object.h"

namespace drask {
class UIManager;
}  // namespace drask

namespace content {

void BuildTown(engine::Object& root, drask::UIManager& ui);

}  // namespace content
