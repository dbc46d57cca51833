// Empties every deck and takes everything off every hero, after asking.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class ResetPlacement : public engine::Component {
 public:
  void AskReset();
  void Reset();
};

}  // namespace drask
