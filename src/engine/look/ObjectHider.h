// Hides its object and all its descendants: they are not drawn and take no taps, but stay active.
#pragma once

#include "engine/look/Listed.h"
#include "engine/object/Object.h"

namespace engine {

// The object is hidden while this component is enabled and `transparency` is 1, the default. FadeOut and
// FadeIn change `transparency` gradually. After a FadeIn it stays 0: then only FadeOut hides the object
// again, and SetEnabled(true) doesn't.
class ObjectHider : public Listed<ObjectHider, &RenderLists::objectHiders> {
 public:
  explicit ObjectHider(float initialTransparency = 1) : transparency(initialTransparency) {}
  float transparency;  // 0: fully visible; 1: hidden

  void FadeOut();
  void FadeIn() { isFadingIn_ = true; }

  void OnFrame() override;
  // A reused object is fully visible. The next OnFrame disables the hider.
  void OnReuse() override { transparency = 0, isFadingIn_ = true; }

 private:
  bool isFadingIn_ = false;
};

// The active hiders, collected once to test many objects.
class ObjectHiders {
 public:
  explicit ObjectHiders(const World& world) {
    for (const ObjectHider* hider : world.renderLists.objectHiders)
      if (hider->IsActiveAndEnabled() && hider->transparency > 0) hiders_.push_back(hider);
  }
  float TransparencyOf(const Object& object) const {
    float transparency = 0;
    if (hiders_.empty()) return transparency;
    for (const Object* current = &object; current; current = current->Parent())
      for (const ObjectHider* hider : hiders_)
        if (hider->object == current) transparency = std::max(transparency, hider->transparency);
    return transparency;
  }
  // True also while the object fades out or in.
  bool IsHidden(const Object& object) const { return TransparencyOf(object) > 0; }

 private:
  std::vector<const ObjectHider*> hiders_;
};

}  // namespace engine
