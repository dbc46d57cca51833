// Runs a routine of the interface: a toast, a hint, a camera flight. It ends with the interface.
#pragma once

#include "engine/routine/Routine.h"

namespace drask {

engine::RoutineHandle RunUntilInterfaceEnds(engine::Routine routine, const engine::Tag& tag = {});

}  // namespace drask
