// What a fighter is heard by. Bows and plain blades of the player keep the common sounds.
#pragma once

#include "content/figures/FigureLook.h"
#include "content/units/Shots.h"
#include "content/units/Strength.h"
#include "engine/sound/AudioClip.h"

namespace content {

engine::AudioClip ShotSound(ShotKind shot);
engine::AudioClip BlowSound(Role role);

// An enemy strikes and falls as its body is made.
struct DraskVoice {
  engine::AudioClip blow, fall;
};
DraskVoice VoiceOf(const FigureLook& look);
engine::AudioClip KingsFall(const FigureLook& look);  // a boss goes down for all to hear

}  // namespace content
