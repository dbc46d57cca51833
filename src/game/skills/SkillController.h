// The passives that reach beyond their own hero: one value each for the whole team. The units they affect
// carry copies in their stat blocks.
#pragma once

#include "engine/object/Template.h"
#include "engine/object/World.h"
#include "game/stats/TeamValues.h"

namespace drask {

class TankerMoveController;
struct HeroData;

class SkillController : public engine::Component, public TeamValues {
 public:
  static SkillController* Instance() { return engine::World::Single<SkillController>("SkillController"); }

  // Reads anew what the heroes on the field do for everybody, also after news of them.
  void CheckPassiveSkill();

  static inline const engine::Template* AncientGolemPref = nullptr;  // set by the content
  engine::Ref<engine::Object> ancientGolem;  // fights as long as the hero who called it is there

  void OnCreate() override;

 private:
  void TurnOnPassiveSkill(const HeroData& hero);
  void CopyToUnits() const;
  void SummonAncientGolem(const engine::Object& hero);
  void SummonAncientGolemOff();
  engine::Routine setCompleteTrue(TankerMoveController* golem);
};

}  // namespace drask
