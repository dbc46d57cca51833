// The places of the castle's deck as the player sees and touches them: arrows over those that wait for
// somebody, and a tap on any of them opens the deck's panel there. Not while a battle runs.
#pragma once

#include "engine/look/WorldText.h"
#include "game/roster/DeckSlots.h"

namespace drask {

class ArrangePoints : public engine::Component {
 public:
  std::array<engine::Object*, kDeckSlots> points{};
  std::array<engine::WorldText*, kDeckSlots> captions{};       // above them
  std::array<engine::Object*, kDeckSlots + kSouls> touches{};  // what a finger finds; the souls' come last

  void OnStart() override;

  void OnFrame() override;
};

}  // namespace drask
