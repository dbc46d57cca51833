// Hides its object and all below it in the tree, which live on: an army at its posts while the player is
// elsewhere. They are not drawn, and no tap reaches them.
#pragma once

#include "engine/look/Listed.h"
#include "engine/object/Object.h"

namespace engine {

// Enabling and disabling it acts at once. Fall and Rise fade instead, for what the player sees.
class Veil : public Listed<Veil, &Scenery::veils> {
 public:
  explicit Veil(float newCover = 1) : cover(newCover) {}
  float cover;  // from 0, where all is seen, to 1

  void Fall();
  void Rise() { isRising_ = true; }

  void OnFrame() override;
  // An object from the pool appears.
  void OnReuse() override { cover = 0, isRising_ = true; }

 private:
  bool isRising_ = false;
};

// The active veils, collected once to test many objects.
class Veils {
 public:
  explicit Veils(const World& world) {
    for (const Veil* veil : world.scenery.veils)
      if (veil->IsActiveAndEnabled() && veil->cover > 0) veils_.push_back(veil);
  }
  float Over(const Object& thing) const {
    float cover = 0;
    if (veils_.empty()) return cover;
    for (const Object* at = &thing; at; at = at->Parent())
      for (const Veil* veil : veils_)
        if (veil->object == at) cover = std::max(cover, veil->cover);
    return cover;
  }
  bool Hide(const Object& thing) const { return Over(thing) > 0; }

 private:
  std::vector<const Veil*> veils_;
};

}  // namespace engine
