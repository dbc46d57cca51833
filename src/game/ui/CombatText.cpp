#include "game/ui/CombatText.h"

#include "engine/object/World.h"
#include "game/core/Options.h"

namespace drask {

CombatText* CombatText::Instance() { return engine::World::Single<CombatText>("CombatText"); }

void CombatText::Show(NumberStyle style, const glm::vec3& position, uint64_t amount) {
  if (Options::Instance().isDmgDisplay != 1) return;
  if (numbers_.size() == kMaxNumbers) numbers_.pop_front();
  constexpr float kGoldenStep = 1.236f;  // keeps successive numbers apart
  lastSideOffset_ += lastSideOffset_ + kGoldenStep > 1 ? kGoldenStep - 2 : kGoldenStep;
  numbers_.push_back({std::to_string(amount), position, style, object->world.clock.now, lastSideOffset_});
}

void CombatText::OnFrame() {
  while (!numbers_.empty() && object->world.clock.now - numbers_.front().startTime > kLifeSeconds)
    numbers_.pop_front();
}

}  // namespace drask
