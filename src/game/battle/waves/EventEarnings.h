// The mithril or gems that an event's battle pays. They grow with the damage to the boss, but more and more
// slowly, except for two jumps of the mithril.
#pragma once

#include "engine/object/World.h"

namespace engine {
class Label;
}

namespace drask {

class EventEarnings {
 public:
  static EventEarnings& Instance() { return engine::World::Value<EventEarnings>(); }

  float eventMithrilAmount = 0, eventGemAmount = 0;
  const engine::Template *mithrilEff = nullptr, *diaEff = nullptr;  // effects at the boss when it is hit
  engine::Ref<engine::Label> eventDamageText, eventMithrilText, eventGemText;

  void Begin();  // resets all to 0
  static float MithrilFor(uint64_t damage);
  static float GemsFor(uint64_t damage);
  // Call after each hit on the boss, with all damage so far. Stage 1 pays mithril, stage 2 gems.
  void UpdateEventEarnings(uint64_t totalDamage, int eventStage, const glm::vec3& position);
};

}  // namespace drask
