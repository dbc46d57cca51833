// What the interface plays on its own: toasts, hints, camera flights. It ends with the interface.
#pragma once

#include "engine/routine/Routine.h"

namespace drask {

engine::RoutineHandle RunWithInterface(engine::Routine routine, const engine::Tag& tag = {});

}  // namespace drask
