// What shows in which view: one table of the interface's buttons and the world's parts, and nobody switches
// them one by one.
#pragma once

#include <cstdint>

namespace drask {

enum class View : uint8_t { Castle = 1, Town = 2, Battle = 4 };

// Shows what belongs to the view and is open for the player, and hides the rest.
void ShowView(View view);
// In the same view, what has opened meanwhile.
void ShowNewlyOpen();

}  // namespace drask
