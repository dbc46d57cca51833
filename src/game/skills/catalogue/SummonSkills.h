// Those who come when a hero calls: the dead, the trees, knights of darkness, his own images.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// Set by the content.
struct SummonLooks {
  static inline const engine::Template *Skeleton = nullptr, *Warrior = nullptr, *Treant = nullptr,
                                       *OldGod = nullptr, *Mirror = nullptr;
  static inline std::vector<const engine::Template*> DeathKnights;  // one a knight, five at most
  // Where they rise, made for a unit's size; the blow of the images for a reach of 1.
  static inline const engine::Template *Grave = nullptr, *Roots = nullptr, *Gate = nullptr, *Flash = nullptr,
                                       *MirrorBlow = nullptr;
};

SkillRows SummonSkills();

}  // namespace drask
