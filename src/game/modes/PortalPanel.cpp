#include "game/modes/PortalPanel.h"

#include "game/core/Unlocks.h"
#include "game/modes/WorldMapPanel.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Dialogs.h"
#include "game/views/PortalCameraFlight.h"

namespace drask {

using namespace engine;

void TapPortal() {
  if (IsFeatureOpen(Feature::Conquest)) PanelOf<PortalPanel>()->OpenPortalPanel();
}

void TapPortalMage() {
  if (IsFeatureOpen(Feature::Conquest)) return TapPortal();
  Dialogs::Instance().AlertTextShow(Lang::Get().ConquerOpenDescription());
}

void PortalPanel::OnCreate() {
  Panel::OnCreate();
  enterButton->Bind([this] {
    SoundManager::Instance()->SPlayUI();
    Close();
    OpenWorldMap();
  });
}

void PortalPanel::OpenPortalPanel() {
  if (IsOpen()) return;
  const PortalCameraFlight& flight = *PortalCameraFlight::Instance();
  SoundManager& sound = *SoundManager::Instance();
  CameraViews::Instance().MoveToTargetCam(flight.portalCameraAnchor);
  sound.PanelSound(sound.PortalPanel, 1);
  Open();
  Routines::Run(PortalRising(flight.portal), {.tag = "PortalRising", .owner = flight.portal});
}

// The portal grows from nothing, slowly at first.
Routine PortalPanel::PortalRising(Ref<Object> portal) {
  constexpr float kSeconds = 1.5f;
  const auto growth = [](float elapsed) { return 1 - std::exp(-1.5f * elapsed * elapsed); };
  for (float elapsed = 0; elapsed < kSeconds; elapsed += World::Current().clock.delta) {
    portal->SetLocalScale(std::max(0.01f, growth(elapsed) / growth(kSeconds)));
    co_await NextFrame();
  }
  portal->SetLocalScale(1);
}

void PortalPanel::Back() {
  Close();
  CameraViews::Instance().GlideToTown();
}

}  // namespace drask
