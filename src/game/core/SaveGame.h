// Whoever has paid or been paid saves at once: what is bought is never lost.
#pragma once

namespace drask {

void SaveGame();  // locally, and to the cloud where the player wants it
void SaveLocally();
void SaveEverywhere();  // locally and to the cloud

// Copies that a lost game is restored from.
void BackUpDay();    // when a day past the twentieth begins
void BackUpBoxes();  // when the box screen closes

}  // namespace drask
