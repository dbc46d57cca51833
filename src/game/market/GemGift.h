// Ten gems for watching an advertisement, every ten minutes at most. The button appears after the next won
// day.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"

namespace drask {

class GemGift : public engine::Component {
 public:
  static GemGift* Instance() { return engine::World::Single<GemGift>("GemGift"); }

  engine::Ref<engine::Button> RandomGemBtn;
  bool IsOffered() const { return isOffered_; }

  void StartRandomRewardCounter();  // a running countdown goes on
  void RandomRewardGem();           // called when a day was won
  void Take();

  void OnStart() override;

 private:
  engine::Routine Count();

  engine::RoutineHandle counter_;
  bool isReady_ = false, isOffered_ = false;
};

}  // namespace drask
