// Rewards, gifts and purchases in the store are saved at once. Upgrades wait for the next save, for example
// after a won battle or when the window loses focus: a crash undoes them together with their price.
#pragma once

namespace drask {

void SaveGame();  // locally, and to the cloud if the player has chosen that
void SaveLocally();
void SaveLocallyAndToCloud();  // even if the player has not chosen that

// Backup copies, from which a lost game is restored.
void BackUpAtNewDay();    // when the battle of a new day begins, from day 21 on
void BackUpAfterBoxes();  // when the box screen closes

}  // namespace drask
