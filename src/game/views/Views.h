// What shows in which view: one table of the interface's buttons and the world's parts, and nobody switches
// them one by one.
#pragma once

#include "game/ui/CameraViews.h"

namespace drask {

// Shows what belongs to the view and is open for the player, and hides the rest.
void ShowView(View view);
// In the same view, what has opened meanwhile.
void ShowNewlyOpen();

}  // namespace drask
