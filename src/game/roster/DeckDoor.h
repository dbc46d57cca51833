// Keeps the way to the deck's panel out of sight until there is somebody to place or to look after.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class DeckDoor : public engine::Component {
 public:
  engine::Object* door = nullptr;

  void OnFrame() override;
};

}  // namespace drask
