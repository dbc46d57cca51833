// Arrows over the free places of the castle's deck, as long as somebody could stand there and no battle runs.
#pragma once

#include "engine/object/Object.h"
#include "game/roster/DeckSlots.h"

namespace drask {

class ArrangePoints : public engine::Component {
 public:
  std::array<engine::Object*, kDeckSlots> points{};

  void OnFrame() override;
};

}  // namespace drask
