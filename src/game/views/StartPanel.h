// In the castle view, the start button of the selected defense mode, and a switch to the next mode. Each mode
// adds its start button, a picture and a title.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"

namespace drask {

class StartPanel : public engine::Component {
 public:
  static StartPanel* Instance() { return engine::World::Single<StartPanel>("StartPanel"); }

  struct DefenseMode {
    engine::Button* startButton = nullptr;
    engine::Picture picture;          // on the switch while this mode is the next one
    engine::Object* title = nullptr;  // shown for a moment after a change to this mode
  };
  int Add(const DefenseMode& mode);  // returns the mode's number; number 0 is selected at the start
  bool IsModeSelected(int number) const { return selectedIndex_ == number; }

  void ResetModeSelection();  // for a restored save, in which the other modes may still be locked
  void DefenseModeSwitch();
  void EnableStartButtons(bool isOn = true);  // only the selected mode's; false: none

  engine::Ref<engine::Button> DefenseModeBtn;  // the switch

  void OnCreate() override;

 private:
  void HideTitles();
  engine::Routine DefenseTitleChange(engine::Ref<engine::Object> title);

  std::vector<DefenseMode> modes_;
  int selectedIndex_ = 0;
};

}  // namespace drask
