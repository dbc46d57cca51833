// Enables or disables one component of a unit, if the unit has it.
#pragma once

#include "engine/object/Object.h"

namespace drask {

template <class T>
void EnableComponent(const engine::Object& unit, bool on) {
  if (T* component = unit.Get<T>()) component->SetEnabled(on);
}

}  // namespace drask
