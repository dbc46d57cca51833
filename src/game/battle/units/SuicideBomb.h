// A bomber's only strike: it blows itself up among the defenders.
#pragma once

#include "engine/object/Template.h"

namespace drask {

class SuicideBomb : public engine::Component {
 public:
  float range = 4;  // radius of the blast
  const engine::Template* SuicideEffect = nullptr;

  void Fire(engine::Object& target);
};

}  // namespace drask
