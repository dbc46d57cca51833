// A summoned unit. It fights like others, and is removed when its time or the battle ends.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

class SummonedBase : public engine::Component {
 public:
  const engine::Template* DespawnEffect = nullptr;  // shown when it is removed
  float lifeTime = 0;                               // seconds left
  bool isLifeTimeRunning = false;  // `lifeTime` counts down; false for a passive skill's golem
  engine::Ref<engine::Object> summoner;
  const ActiveSkill* skill = nullptr;

  void InitSummoned(float seconds);
  void Leave();  // removes the unit and shows DespawnEffect
  void OnStep() override;
  void OnReuse() override { isLifeTimeRunning = false; }
};

struct SummonOptions {
  const engine::Template* unit = nullptr;
  glm::vec3 position{0};
  float seconds = 0;
  int bonusLevels = 0;               // above the hero's level
  engine::Object* parent = nullptr;  // none: SummonedContainer
};
// The unit begins to fight a moment later, unless its hero has left the field by then. Returns null if
// `options.unit` is null.
engine::Object* Summon(const Cast& cast, const SummonOptions& options);
// Removes the units that this hero has summoned with this skill before.
void DespawnEarlierUnits(const Cast& cast);

}  // namespace drask
