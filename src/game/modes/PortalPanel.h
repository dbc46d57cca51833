// The panel of the town's portal, which leads to the world map.
#pragma once

#include "game/ui/Panel.h"

namespace drask {

// Called when the player taps the portal or its mage. While conquests are locked, only the mage reacts,
// and says what unlocks them.
void TapPortal();
void TapPortalMage();

class PortalPanel : public Panel {
 public:
  engine::Button* enterButton = nullptr;  // leads to the world map; set by the builder

  void OpenPortalPanel();
  void OnCreate() override;
  void Back() override;

 private:
  static engine::Routine PortalRising(engine::Ref<engine::Object> portal);
};

}  // namespace drask
