// The defense modes that the castle view offers, one at a time: a switch changes to the next one. Each mode
// adds its start button, a picture and a title.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"

namespace drask {

class StartPanel : public engine::Component {
 public:
  static StartPanel* Instance() { return engine::World::Single<StartPanel>("StartPanel"); }

  struct Offer {
    engine::Button* start = nullptr;
    engine::Picture picture;          // on the switch that leads to it
    engine::Object* title = nullptr;  // shown for a moment after the switch
  };
  int Add(const Offer& offer);  // returns its number; the first one is offered at the start
  bool IsOffered(int number) const { return offered_ == number; }

  void OfferFirst();  // a restored save may not have unlocked the others yet
  void DefenseModeSwitch();
  void EnableStartButtons(bool on = true);

  engine::Ref<engine::Button> DefenseModeBtn;  // the switch

  void OnCreate() override;

 private:
  void HideTitles();
  engine::Routine DefenseTitleChange(engine::Ref<engine::Object> title);

  std::vector<Offer> offers_;
  int offered_ = 0;
};

}  // namespace drask
