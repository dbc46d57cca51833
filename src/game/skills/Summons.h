// Whom a skill calls to the field: an ordinary fighter who leaves it after his time, or with the battle.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

class SummonedBase : public engine::Component {
 public:
  const engine::Template* DespawnEffect = nullptr;  // where he vanishes
  float lifeTime = 0;                               // seconds still to go
  bool isCalled = false;                            // by a skill; others stay as long as they are wanted
  engine::Ref<engine::Object> caller;
  const ActiveSkill* skill = nullptr;

  void InitSummoned(float seconds);
  void Leave();
  void OnStep() override;
  void OnReuse() override { isCalled = false; }
};

struct Summons {
  const engine::Template* unit = nullptr;
  glm::vec3 place{0};
  float seconds = 0;
  int bonusLevels = 0;              // above the hero who calls
  engine::Object* among = nullptr;  // none: among the summoned
};
// He fights a moment later, unless the hero who has called him is gone by then. None without a template.
engine::Object* Summon(const Cast& cast, const Summons& summons);
// Those whom this hero has called with this skill before.
void SendAway(const Cast& cast);

}  // namespace drask
