// Attacks from the sky: meteors, an explosion that hits flyers, a rain of arrows, a beam of light.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by src/content. `FlameCloud` is the fire over the crater that Armageddon leaves.
struct MeteorTemplates {
  static inline const engine::Template *Meteor = nullptr, *MeteorImpact = nullptr, *Armageddon = nullptr,
                                       *FlameCloud = nullptr, *BirdExplosion = nullptr, *ArrowRain = nullptr,
                                       *SupportingFire = nullptr, *SupportingBeam = nullptr;
};

SkillFamily MeteorSkills();

}  // namespace drask
