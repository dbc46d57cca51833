// Templates of the visual effects that many units and skills share. Set by src/content; a missing one shows
// nothing.
#pragma once

#include "engine/object/Template.h"

namespace drask {

class EffectTemplates {
 public:
  static inline const engine::Template *HealEffect = nullptr, *StunParticle = nullptr,
                                       *PoisonEffect = nullptr, *FrozenEffect = nullptr,
                                       *DeArmorEffect = nullptr, *stealHpEffect = nullptr,
                                       *CoinEffects = nullptr;
  static inline const engine::Template* DebrisEffect = nullptr;   // for the fall of the castle
  static inline const engine::Template* DebrisEffect2 = nullptr;  // for smaller falls and impacts
  static inline const engine::Template* SpawnDraskEff = nullptr;  // in town defense, where enemies appear
  // Not used.
  static inline const engine::Template *StarUpEff = nullptr, *StarUpEff6 = nullptr, *CombineEff = nullptr;
};

}  // namespace drask
