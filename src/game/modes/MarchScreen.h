// What stands over a field away from home: the start button, a clock, what an event's blows have dealt and
// earned.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Label.h"

namespace drask {

class MarchScreen : public engine::Component {
 public:
  static MarchScreen* Instance() { return engine::World::Single<MarchScreen>("MarchScreen"); }

  // Set by the builder; a battle brings what it needs.
  engine::Object *start = nullptr, *clock = nullptr, *damage = nullptr, *mithril = nullptr, *gems = nullptr;
  engine::Label* time = nullptr;
};

}  // namespace drask
