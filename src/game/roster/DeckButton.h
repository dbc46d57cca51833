// Hides the button that opens the deck panel until there is a unit to place or to manage.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class DeckButton : public engine::Component {
 public:
  // Set by the builder.
  engine::Object* button = nullptr;
  // Shown while a unit could take a free slot, or wear an item from the bag.
  engine::Object* newsDot = nullptr;

  void OnCreate() override;
  void OnFrame() override;

 private:
  bool mustCheckItems_ = true, hasItemForHero_ = false;
};

}  // namespace drask
