// Runs a routine of the interface: a toast, a hint, a camera flight. Closing a panel doesn't stop it,
// because its owner is UIManager's object.
#pragma once

#include "engine/routine/Routine.h"

namespace drask {

engine::RoutineHandle RunInterfaceRoutine(engine::Routine routine, const engine::Tag& tag = {});

}  // namespace drask
