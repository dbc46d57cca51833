#include "game/core/Effects.h"

#include "engine/object/World.h"

namespace drask {

using namespace engine;

namespace {

struct PassingEffects : Component {};  // holds those that are seen just now

}  // namespace

void ShowEffect(const Template* effect, const glm::vec3& place, float size) {
  const auto* shown = effect ? World::Single<PassingEffects>("PassingEffects") : nullptr;
  if (!shown) return;
  Pool& pool = World::Current().pool;
  const auto put = [&](Object& made) {
    made.SetPosition(place);
    made.SetLocalScale(made.LocalScale() * size);
  };
  pool.Despawn(pool.Spawn(*effect, shown->object, put), kEffectSeconds);
}

void ShowEffectOn(const Template* effect, Object& unit) {
  if (effect) unit.world.pool.Despawn(unit.world.pool.Spawn(*effect, &unit), kEffectSeconds);
}

void ClearEffects() {
  if (const auto* shown = World::Single<PassingEffects>("PassingEffects"))
    shown->object->world.pool.DespawnChildren(*shown->object);
}

}  // namespace drask
