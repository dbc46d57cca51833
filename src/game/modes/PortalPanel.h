// The portal in the town, and its mage, who tells what lies behind it.
#pragma once

#include "game/ui/Panel.h"

namespace drask {

// Taps in the town. Until the army is strong enough for the other side, the mage says how strong that is.
void TapPortal();
void TapPortalMage();

class PortalPanel : public Panel {
 public:
  engine::Button* enter = nullptr;  // set by the builder: to the world map

  void OpenPortalPanel();
  void OnCreate() override;
  void Back() override;

 private:
  static engine::Routine PortalRising(engine::Ref<engine::Object> portal);
};

}  // namespace drask
