// What an event's battle pays: the more its boss has lost, the more, but less and less for each further blow.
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
  const engine::Template *mithrilEff = nullptr, *diaEff = nullptr;  // leap out of the struck boss
  engine::Ref<engine::Label> eventDamageText, eventMithrilText, eventGemText;

  void Begin();  // from nothing
  static float MithrilFor(uint64_t damage);
  static float GemsFor(uint64_t damage);
  // After each blow at the boss of an event. Stage 1 pays mithril, stage 2 gems.
  void CountEventDamage(uint64_t damage, int eventStage, const glm::vec3& where);
};

}  // namespace drask
