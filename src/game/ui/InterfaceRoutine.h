// Runs a routine of the interface: a toast, a hint, a camera flight. It goes on when a panel closes: its
// owner is UIManager's object.
#pragma once

#include "engine/routine/Routine.h"

namespace drask {

engine::RoutineHandle RunInterfaceRoutine(engine::Routine routine, const engine::Tag& tag = {});

}  // namespace drask
