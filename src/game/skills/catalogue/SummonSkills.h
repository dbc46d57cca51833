// Summons units: undead, treants, death knights, mirror images of the hero.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by src/content.
struct SummonTemplates {
  static inline const engine::Template *Skeleton = nullptr, *Warrior = nullptr, *Treant = nullptr,
                                       *OldGod = nullptr, *Mirror = nullptr;
  static inline std::vector<const engine::Template*> DeathKnights;  // one per knight, five at most
  // The first four are shown where a unit appears, and are as large as a unit. MirrorBlow is the joint strike
  // of the hero and his mirror images: it is shown around the hero, with a radius of 1 that is scaled to the
  // skill's range.
  static inline const engine::Template *Grave = nullptr, *Roots = nullptr, *DarkPortal = nullptr,
                                       *Flash = nullptr, *MirrorBlow = nullptr;
};

SkillFamily SummonSkills();

}  // namespace drask
