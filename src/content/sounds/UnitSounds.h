// What a fighter is heard by. Bows, plain blades and most of the Drask keep the common sounds.
#pragma once

#include "content/figures/FigureLook.h"
#include "content/units/EnemyRows.h"
#include "engine/sound/AudioClip.h"

namespace content {

engine::AudioClip ShotSound(ShotKind shot);
engine::AudioClip BlowSound(const FigureLook& fighter);
engine::AudioClip FallSound(const EnemyRow& enemy);

}  // namespace content
