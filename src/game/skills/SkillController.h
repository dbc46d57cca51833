// The values of the passive skills that affect the whole team. The stats of the affected units contain copies
// of them.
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

  // Reads the passives of the deployed heroes again. Called whenever the team changes.
  void CheckPassiveSkill();
  // Updates the units' stats when a bonus of AdBonuses begins or ends, also during a battle.
  void ApplyAdBonuses();
  // Gives a hero the team's passives as if he were in that slot of the deck.
  void PreviewPassives(engine::Object& unit, int deck, int slot) const;

  static inline const engine::Template* AncientGolemPref = nullptr;  // set by src/content
  engine::Ref<engine::Object> ancientGolem;  // of a passive skill; replaced whenever the team changes

  void OnCreate() override;

 private:
  void TurnOnPassiveSkill(const HeroData& hero);
  void ReadAdBonuses();
  void CopyToUnits() const;
  void SummonAncientGolem(const engine::Object& hero);
  void SummonAncientGolemOff();
  engine::Routine setCompleteTrue(TankerMoveController* golem);

  std::array<engine::Ref<engine::Object>, 2> adIcons_;  // in the battle's row of buffs
};

}  // namespace drask
