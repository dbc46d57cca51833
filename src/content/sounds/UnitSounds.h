// The sounds of a fighter, by its look or its shot. No clip for weapons that keep the common sounds, such as
// bows and plain blades.
#pragma once

#include "content/figures/FigureLook.h"
#include "content/units/Shots.h"
#include "engine/sound/AudioClip.h"

namespace content {

engine::AudioClip ShotSound(PlayerShot shot);  // of the player's units
engine::AudioClip ShotSound(EnemyShot shot);   // of the Drask
engine::AudioClip MeleeSound(const FigureLook& fighter);
engine::AudioClip DeathSound(const FigureLook& enemy);
engine::AudioClip BossDeathSound(const FigureLook& boss);  // for bosses, in place of DeathSound

}  // namespace content
