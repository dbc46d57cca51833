// Hides the button that opens the deck panel until there is a unit to place or to manage.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class DeckButton : public engine::Component {
 public:
  // Set by the builder.
  engine::Object* button = nullptr;
  engine::Object* newsDot = nullptr;  // a unit could take a free slot, or wear an item from the bag

  void OnCreate() override;
  void OnFrame() override;

 private:
  bool mustCheckItems_ = true, hasItemForHero_ = false;
};

}  // namespace drask
