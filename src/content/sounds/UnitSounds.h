// What a fighter is heard by. Bows, plain blades and most of the Drask keep the common sounds.
#pragma once

#include "content/units/EnemyRows.h"
#include "engine/sound/AudioClip.h"

namespace content {

engine::AudioClip ShotSound(ShotKind shot);
engine::AudioClip BlowSound(Role role);
engine::AudioClip FallSound(const EnemyRow& enemy);

}  // namespace content
