// Runs a routine of the interface: a toast, a hint, a camera flight. It ends with UIManager's
// object, not when a panel closes.
#pragma once

#include "engine/routine/Routine.h"

namespace drask {

engine::RoutineHandle RunInterfaceRoutine(engine::Routine routine, const engine::Tag& tag = {});

}  // namespace drask
