/*
 * Spawns effects from the pool and schedules their return in the same step, so callers needn't
 * remove them. Detached effects share one parent object, through which ClearEffects finds them
 * all.
 */
#include "game/core/Effects.h"

#include "engine/object/World.h"

namespace drask {

using namespace engine;

namespace {

struct DetachedEffects : Component {};  // the parent of effects that are not attached to a unit

}  // namespace

void ShowEffect(const Template* effect, const glm::vec3& position, float size) {
  const auto* parent = effect ? World::Single<DetachedEffects>("DetachedEffects") : nullptr;
  if (!parent) return;
  Pool& pool = World::Current().pool;
  const auto setUp = [&](Object& object) {
    object.SetPosition(position);
    // Multiplying keeps the template's own proportions, and at `size` 1 its own scale.
    object.SetLocalScale(object.LocalScale() * size);
  };
  pool.Despawn(pool.Spawn(*effect, parent->object, setUp), kEffectSeconds);
}

void ShowEffectOn(const Template* effect, Object& unit) {
  if (effect) unit.world.pool.Despawn(unit.world.pool.Spawn(*effect, &unit), kEffectSeconds);
}

void ClearEffects() {
  if (const auto* parent = World::Single<DetachedEffects>("DetachedEffects"))
    parent->object->world.pool.DespawnChildren(*parent->object);
}

}  // namespace drask
