// The panel on which the player chooses the battle formation.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class LineUp : public engine::Component {
 public:
  struct Choice {
    engine::Button* button = nullptr;
    engine::Object *picture = nullptr, *done = nullptr;  // shown for the formation in use
  };
  std::array<Choice, 4> choices;  // basic, A, B, C
  engine::Button* CloseBtn = nullptr;
  engine::Label* Title = nullptr;

  void FormationChange(int type);
  void SwitchPos();  // shows the formation in use

  void OnCreate() override;
  void OnEnable() override { SwitchPos(); }
};

}  // namespace drask
