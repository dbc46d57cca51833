// Rewards, gifts and what the market sells are saved at once. Upgrades wait for the next save, after a won
// battle or when the player looks elsewhere: a crash takes them back together with their price.
#pragma once

namespace drask {

void SaveGame();  // locally, and to the cloud where the player wants it
void SaveLocally();
void SaveEverywhere();  // locally and to the cloud: what dungeons, boxes and the store's best gifts bring

// Copies that a lost game is restored from.
void BackUpDay();    // when a day past the twentieth begins
void BackUpBoxes();  // when the box screen closes

}  // namespace drask
