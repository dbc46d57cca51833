// Enters a stage away from the castle: takes its price, flies the camera through the portal, and prepares the
// battle.
#pragma once

#include "game/stages/StageId.h"

namespace drask {

// Whether the player has set up the party that this kind of stage requires. Only dungeons, events and the
// town's defense require one; for other kinds the result is true.
bool HasRequiredParty(StageKind kind);

// Called by a stage's panel. Without a party, or if the player can't pay, it only shows a message.
void BeginStage(StageId stage);

// Prepares the stage's battle at once, without the price and the camera's flight.
void PrepareStage(StageId stage);

}  // namespace drask
