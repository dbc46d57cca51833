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
  // The bonuses for an advertisement begin and end in the middle of a battle too, and change nothing else.
  void CheckAdBonuses();
  // Gives a hero the passives that the team would have with him on that place of the deck.
  void PreviewPassives(engine::Object& unit, int deck, int place) const;

  static inline const engine::Template* AncientGolemPref = nullptr;  // set by the content
  engine::Ref<engine::Object> ancientGolem;  // fights as long as the hero who called it is there

  void OnCreate() override;

 private:
  void TurnOnPassiveSkill(const HeroData& hero);
  void ReadAdBonuses();
  void CopyToUnits() const;
  void SummonAncientGolem(const engine::Object& hero);
  void SummonAncientGolemOff();
  engine::Routine setCompleteTrue(TankerMoveController* golem);

  std::array<engine::Ref<engine::Object>, 2> adIcons_;  // in the row of buffs
};

}  // namespace drask
