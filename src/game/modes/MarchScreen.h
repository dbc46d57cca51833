// The display over a battle away from home: the start button, a clock, an event's damage and earnings.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Label.h"

namespace drask {

class MarchScreen : public engine::Component {
 public:
  static MarchScreen* Instance() { return engine::World::Single<MarchScreen>("MarchScreen"); }

  // Set by the builder; each battle shows what it needs.
  engine::Object *start = nullptr, *clock = nullptr, *damage = nullptr, *mithril = nullptr, *gems = nullptr;
  engine::Label* time = nullptr;
};

}  // namespace drask
