// Whoever has paid or been paid saves at once: what is bought is never lost.
#pragma once

namespace drask {

void SaveGame();  // locally, and to the cloud where the player wants it

}  // namespace drask
