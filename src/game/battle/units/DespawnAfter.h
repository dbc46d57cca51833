// Returns its object to the pool after some seconds: an effect that plays once, such as sparks or dust.
#pragma once

#include "engine/object/World.h"

namespace drask {

class DespawnAfter : public engine::Component {
 public:
  explicit DespawnAfter(float newSeconds) : seconds(newSeconds) {}
  float seconds;

  void OnEnable() override { object->world.pool.Despawn(object, seconds); }
};

}  // namespace drask
