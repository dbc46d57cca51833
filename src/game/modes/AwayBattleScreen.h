// The display over a battle away from the castle: the start button, a clock, an event's damage and earnings.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Label.h"

namespace drask {

class AwayBattleScreen : public engine::Component {
 public:
  static AwayBattleScreen* Instance() { return engine::World::Single<AwayBattleScreen>("AwayBattleScreen"); }

  // Set by the builder; each battle shows what it needs.
  engine::Object *start = nullptr, *clock = nullptr, *damage = nullptr, *mithril = nullptr, *gems = nullptr;
  engine::Label* clockText = nullptr;
};

}  // namespace drask
