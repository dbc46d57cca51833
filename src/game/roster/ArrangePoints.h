// The castle deck's slots in the 3D scene: an arrow stands over each free slot that could be filled, and a
// tap on an unlocked slot opens the deck's panel for it. Arrows and taps are off while a battle runs.
#pragma once

#include "engine/look/WorldText.h"
#include "game/roster/DeckSlots.h"

namespace drask {

class ArrangePoints : public engine::Component {
 public:
  std::array<engine::Object*, kHeroAndTowerSlots> arrows{};
  std::array<engine::WorldText*, kHeroAndTowerSlots> captions{};        // above or below the arrows
  std::array<engine::Object*, kHeroAndTowerSlots + kSouls> tapAreas{};  // take the taps; the souls' come last

  void OnStart() override;

  void OnFrame() override;
};

}  // namespace drask
