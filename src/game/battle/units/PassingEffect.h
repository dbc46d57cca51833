// An effect that plays once and returns to the pool by itself: sparks, dust, a healing light.
#pragma once

#include "engine/object/World.h"

namespace drask {

class PassingEffect : public engine::Component {
 public:
  explicit PassingEffect(float lasting) : seconds(lasting) {}
  float seconds;

  void OnEnable() override { object->world.pool.Despawn(object, seconds); }
};

}  // namespace drask
