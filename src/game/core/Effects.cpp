#include "game/core/Effects.h"

#include "engine/object/World.h"

namespace drask {

using namespace engine;

void ShowEffect(const Template* effect, const glm::vec3& place, float size) {
  if (!effect) return;
  Pool& pool = World::Current().pool;
  const auto put = [&](Object& made) {
    made.SetPosition(place);
    made.SetLocalScale(made.LocalScale() * size);
  };
  pool.Despawn(pool.Spawn(*effect, nullptr, put), kEffectSeconds);
}

void ShowEffectOn(const Template* effect, Object& unit) {
  if (effect) unit.world.pool.Despawn(unit.world.pool.Spawn(*effect, &unit), kEffectSeconds);
}

}  // namespace drask
