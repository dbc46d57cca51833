// Lets a tap select an object in the world: a building, a statue, a slot.
#pragma once

#include "engine/look/Listed.h"
#include "engine/ui/Signal.h"

namespace engine {

class Camera;

// Belongs on the object that is drawn or has the collider, or on a parent. Disabled, it takes the tap and
// does nothing.
class Selectable : public Listed<Selectable, &RenderLists::selectables> {
 public:
  Signal<> onSelect, onDeselect;  // a tap on it; then a tap elsewhere or a change of view
  Ref<Object> occupant;  // for a slot: the unit that stands on it; a tap on the unit selects the slot

  // The frontmost Selectable that is drawn at this point of the screen, else the one whose collider is there.
  static Selectable* At(const Camera& camera, glm::vec2 screenSize, glm::vec2 point);

  void OnStoreInitialValues() override { initialListeners_ = {onSelect, onDeselect}; }
  void OnReuse() override { std::tie(onSelect, onDeselect) = initialListeners_; }

 private:
  std::pair<Signal<>, Signal<>> initialListeners_;
};

}  // namespace engine
