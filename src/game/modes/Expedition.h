// The way into every stage away from the castle: it is paid for, the portal leads there, and its battle
// stands ready.
#pragma once

#include "game/stages/StageId.h"

namespace drask {

// Whether there is somebody to go. Dungeons, events and the town's defense are for heroes alone.
bool HasParty(StageKind kind);

// From a stage's sheet. Where the player may not enter, he stays there; what he lacks is said.
void BeginStage(StageId stage);

// Its battle at once, free and without the way.
void PrepareStage(StageId stage);

}  // namespace drask
