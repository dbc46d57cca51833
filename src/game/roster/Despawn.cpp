#include "game/roster/Despawn.h"

#include "engine/object/World.h"
#include "game/skills/HeroSkills.h"

namespace drask {

using namespace engine;

void Despawn(Ref<Object>& unit) {
  if (auto* skills = unit ? unit->Get<HeroSkills>() : nullptr) skills->UnloadSkills();
  World::Current().pool.Despawn(unit);
  unit = {};
}

}  // namespace drask
