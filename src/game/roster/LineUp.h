// The panel on which the player chooses the battle formation.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/Formations.h"
#include "game/ui/Panel.h"

namespace drask {

class LineUp : public Panel {
 public:
  struct Choice {
    engine::Button* button = nullptr;
    engine::Object *frame = nullptr, *checkMark = nullptr;  // shown for the formation in use
  };
  std::array<Choice, kFormations> choices;
  engine::Label* Title = nullptr;

  void FormationChange(int type);
  void SwitchPos();  // shows the formation in use

  void Refresh() override { SwitchPos(); }
  void OnCreate() override;
};

}  // namespace drask
