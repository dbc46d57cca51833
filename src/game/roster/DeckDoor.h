// Keeps the way to the deck's panel out of sight until there is somebody to place or to look after.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class DeckDoor : public engine::Component {
 public:
  // Set by the builder.
  engine::Object* door = nullptr;
  engine::Object* news = nullptr;  // somebody could take a free place, or wear what lies in the bag

  void OnCreate() override;
  void OnFrame() override;

 private:
  bool isStale_ = true, hasGear_ = false;
};

}  // namespace drask
