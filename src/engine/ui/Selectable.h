// A thing in the world that a tap selects: a building, a statue, a slot.
#pragma once

#include "engine/ui/Signal.h"

namespace engine {

// Stands on the object with the collider or on one above it. Switched off, a tap passes it by.
class Selectable : public Component {
 public:
  Signal<> onSelect, onDeselect;  // a tap here; a tap elsewhere after it

  void OnRemember() override { authored_ = {onSelect, onDeselect}; }
  void OnReuse() override { std::tie(onSelect, onDeselect) = authored_; }

 private:
  std::pair<Signal<>, Signal<>> authored_;
};

}  // namespace engine
