// Empties all decks and takes off all heroes' items, after asking.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class ResetPlacement : public engine::Component {
 public:
  void AskReset();
  void Reset();
};

}  // namespace drask
