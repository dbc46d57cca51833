// A thing in the world that a tap selects: a building, a statue, a slot.
#pragma once

#include "engine/look/Listed.h"
#include "engine/ui/Signal.h"

namespace engine {

class Camera;

// Stands on the object that is seen or has the collider, or on one above it. Switched off, it takes the tap
// and does nothing.
class Selectable : public Listed<Selectable, &Scenery::selectables> {
 public:
  Signal<> onSelect, onDeselect;  // a tap here; a tap elsewhere, or another view, after it
  Ref<Object> guest;              // who stands on this place is a part of it, and takes no taps of his own

  // Whose picture lies at this point of the screen, in front of all others. Beside the pictures a collider
  // takes the tap.
  static Selectable* At(const Camera& camera, glm::vec2 screen, glm::vec2 point);

  void OnRemember() override { authored_ = {onSelect, onDeselect}; }
  void OnReuse() override { std::tie(onSelect, onDeselect) = authored_; }

 private:
  std::pair<Signal<>, Signal<>> authored_;
};

}  // namespace engine
