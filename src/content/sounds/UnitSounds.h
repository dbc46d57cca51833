// What a fighter is heard by. Bows and plain blades of the player keep the common sounds.
#pragma once

#include "content/figures/FigureLook.h"
#include "content/units/Shots.h"
#include "engine/sound/AudioClip.h"

namespace content {

engine::AudioClip ShotSound(ShotKind shot);
engine::AudioClip ShotSound(DraskShot shot);
engine::AudioClip BlowSound(const FigureLook& fighter);
engine::AudioClip FallSound(const FigureLook& enemy);
engine::AudioClip KingsFall(const FigureLook& boss);  // goes down for all to hear

}  // namespace content
