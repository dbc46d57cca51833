// The town behind the castle: ten buildings to buy, the portal, the event sign, people and animals.
#pragma once

#include "engine/object/Object.h"

namespace content {

void BuildTown(engine::Object& root);

}  // namespace content
