// A wall unit that shoots at up to six enemies at once. The next volleys go to the same enemies, until these
// are dead or despawned.
#pragma once

#include "game/battle/defenders/HeroBase.h"

namespace drask {

class MultiShotHeroBase : public HeroBase {
 public:
  static constexpr size_t NUM_MULTISHOT = 6;
  std::vector<EnemyRef> targets;

  void OnReuse() override {
    HeroBase::OnReuse();
    targets.clear();
  }

 protected:
  void AttackTarget() override;
  void StepFighting() override;
};

}  // namespace drask
