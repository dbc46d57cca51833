#include "game/modes/PortalPanel.h"

#include "content/panels/ModePanels.h"
#include "content/panels/Panels.h"

namespace drask {

using namespace engine;

// The panel is on the right, so that the portal stays visible.
void BuildPortalPanel(const ModeLayers& layers) {
  constexpr glm::vec2 kSize{470, 330};
  const kit::PanelParts parts =
      kit::Panel(layers.panels, "PortalPanel", kSize, " ");  // placeholder for the title
  DimWorldBehind(parts, /*fractionOfUsualShade=*/0.1f);
  Widget::Of(*parts.body).SetPlacement(place::At(place::Right, {-70, 0}, kSize));
  Translated(*parts.title, &Lang::ConquerMode);
  auto& panel = parts.root->Add<PortalPanel>();
  panel.closeBtn = parts.close;
  Translated(
      kit::Text(*parts.body, "Story", place::Fill(30, 112, 30, kit::kTitleHeight), "").ExpectSeveralLines(),
      &Lang::ConquerModeD);
  panel.enterButton =
      &Translated(kit::TextButton(*parts.body, "ToWorldMap", place::At(place::Bottom, {0, 26}, {250, 68}), "",
                                  kit::ButtonColour::Go, 26),
                  &Lang::OK);
}

}  // namespace drask
