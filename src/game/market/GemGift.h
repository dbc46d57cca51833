// Ten gems for watching an advertisement, at most every ten minutes of game time. When the ten minutes are
// over, the button appears after the next day that the player wins.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"

namespace drask {

class GemGift : public engine::Component {
 public:
  static GemGift* Instance() { return engine::World::Single<GemGift>("GemGift"); }

  engine::Ref<engine::Button> RandomGemBtn;
  bool IsOffered() const { return isOffered_; }

  void StartRandomRewardCounter();  // ends the offer, and starts the ten minutes unless they are running
  void RandomRewardGem();           // called when a day was won: offers the gems if the ten minutes are over
  void Take();                      // pays the gems after the advertisement

  void OnStart() override;

 private:
  engine::Routine RunCountdown();

  engine::RoutineHandle countdown_;
  bool isCountdownOver_ = false, isOffered_ = false;
};

}  // namespace drask
