#include "engine/object/Ref.h"

namespace engine {

uint32_t Lives::NewSlot() {
  if (free_.empty()) {
    generations_.push_back(0);
    return static_cast<uint32_t>(generations_.size() - 1);
  }
  const uint32_t slot = free_.back();
  free_.pop_back();
  return slot;
}

void Lives::FreeSlot(uint32_t slot) {
  End(slot);
  free_.push_back(slot);
}

}  // namespace engine
