// Lies over a part of the world that lives on unseen, as an army at its posts while the player is elsewhere.
// Nothing below it is in any picture, and no tap reaches it.
#pragma once

#include "engine/look/Listed.h"
#include "engine/object/Object.h"

namespace engine {

class Veil : public Listed<Veil, &Scenery::veils> {};

// The veils that are on now, for whoever asks about many things.
class Veils {
 public:
  explicit Veils(const World& world) {
    for (const Veil* veil : world.scenery.veils)
      if (veil->IsActiveAndEnabled()) veiled_.push_back(veil->object);
  }
  bool Hide(const Object& thing) const {
    if (veiled_.empty()) return false;
    for (const Object* at = &thing; at; at = at->Parent())
      if (std::ranges::find(veiled_, at) != veiled_.end()) return true;
    return false;
  }

 private:
  std::vector<const Object*> veiled_;
};

}  // namespace engine
