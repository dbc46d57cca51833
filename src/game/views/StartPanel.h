// The defenses that the castle view offers, one at a time: a switch leads from one to the next. Each mode
// brings its start button and whatever else shows while it is offered.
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
  int Add(const Offer& offer);  // its number; the first one is offered at the start
  bool Offers(int number) const { return offered_ == number; }

  void OfferFirst();  // the others may not be open yet in a game that was brought back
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
