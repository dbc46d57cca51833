#include "game/core/Effects.h"

#include "engine/object/World.h"

namespace drask {

using namespace engine;

void ShowEffect(const Template* effect, const glm::vec3& place) {
  if (!effect) return;
  Pool& pool = World::Current().pool;
  pool.Despawn(pool.Spawn(*effect, nullptr, [&](Object& made) { made.SetPosition(place); }), kEffectSeconds);
}

void ShowEffectOn(const Template* effect, Object& unit) {
  if (effect) unit.world.pool.Despawn(unit.world.pool.Spawn(*effect, &unit), kEffectSeconds);
}

}  // namespace drask
