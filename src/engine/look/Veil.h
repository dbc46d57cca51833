// Hides its object and all below it in the tree: they are not drawn and take no taps, but keep running, like
// an army at its posts while the player is elsewhere.
#pragma once

#include "engine/look/Listed.h"
#include "engine/object/Object.h"

namespace engine {

// Enabling it hides the object at once, disabling it shows it; FadeOut and FadeIn do so gradually.
class Veil : public Listed<Veil, &Scenery::veils> {
 public:
  explicit Veil(float newCover = 1) : cover(newCover) {}
  float cover;  // 0: fully visible; 1: hidden

  void FadeOut();
  void FadeIn() { isFadingIn_ = true; }

  void OnFrame() override;
  // An object from the pool appears.
  void OnReuse() override { cover = 0, isFadingIn_ = true; }

 private:
  bool isFadingIn_ = false;
};

// The active veils, collected once to test many objects.
class Veils {
 public:
  explicit Veils(const World& world) {
    for (const Veil* veil : world.scenery.veils)
      if (veil->IsActiveAndEnabled() && veil->cover > 0) veils_.push_back(veil);
  }
  float HiddenShareOf(const Object& thing) const {
    float cover = 0;
    if (veils_.empty()) return cover;
    for (const Object* at = &thing; at; at = at->Parent())
      for (const Veil* veil : veils_)
        if (veil->object == at) cover = std::max(cover, veil->cover);
    return cover;
  }
  bool IsHidden(const Object& thing) const { return HiddenShareOf(thing) > 0; }

 private:
  std::vector<const Veil*> veils_;
};

}  // namespace engine
