// Returns units to the pool and clears the references to them.
#pragma once

#include "engine/object/Object.h"

namespace drask {

void Despawn(engine::Ref<engine::Object>& unit);  // removes a hero's skill buttons, too

template <class Units>
void DespawnAll(Units& units) {
  for (engine::Ref<engine::Object>& unit : units) Despawn(unit);
}

}  // namespace drask
