#include "engine/object/Ref.h"

namespace engine {

uint32_t ObjectSlots::NewSlot() {
  if (freeSlots_.empty()) {
    generations_.push_back(0);
    return static_cast<uint32_t>(generations_.size() - 1);
  }
  const uint32_t slot = freeSlots_.back();
  freeSlots_.pop_back();
  return slot;
}

void ObjectSlots::FreeSlot(uint32_t slot) {
  Invalidate(slot);
  freeSlots_.push_back(slot);
}

}  // namespace engine
