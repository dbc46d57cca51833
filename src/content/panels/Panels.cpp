#include "content/panels/Panels.h"

#include "content/panels/ModePanels.h"
#include "content/units/FillUnitRegistry.h"
#include "engine/object/Show.h"
#include "game/battle/units/BattleOverlay.h"
#include "game/session/UIManager.h"
#include "game/ui/Hud.h"
#include "game/ui/Panel.h"
#include "game/ui/ScreenFade.h"

namespace drask {

using namespace engine;

namespace {

Object& AddLayer(Object& root, const char* name, int order) {
  Object& layer = root.AddChild(name);
  layer.Add<Canvas>(order);
  return layer;
}

void BuildScreenFade(Object& layer) {
  Object& overlay = kit::Group(layer, "Overlay", place::Fill());
  overlay.Add<Image>(BoxStyle{Colour(0x0c0a14), Colour(0x0c0a14)});
  overlay.SetActive(false);
  ScreenFade::Instance()->overlay = &Widget::Of(overlay);
}

// Added to a panel: darkens the world behind the whole interface while that panel is open.
class WorldShade : public Component {
 public:
  explicit WorldShade(Object& shade) : shade_(shade) {}
  void OnEnable() override { Show(shade_); }
  void OnDisable() override { Hide(shade_); }

 private:
  Ref<Object> shade_;
};

}  // namespace

void SetEscapeButton(const kit::PanelParts& parts, Button& button) {
  parts.root->Add<Panel>().backBtn = &button;
}

void DimWorldBehind(const kit::PanelParts& parts, float fractionOfUsualShade) {
  Image& panelShade = *parts.root->Get<Image>();
  Object& layer = AddLayer(*parts.root->Parent()->Parent(), "Shade", 0);
  layer.Add<Image>(panelShade.Box()).SetColour(Colour(0xffffff, fractionOfUsualShade));
  layer.SetActive(false);
  panelShade.Untouchable().SetBox({});
  parts.root->Add<WorldShade>(layer);
}

void BuildInterface(Object& root) {
  content::FillUnitRegistry();  // the panels use its portraits
  Object& interface = root.AddChild("Interface");
  interface.Add<UIManager>();
  Hud& hud = Hud::Instance();
  Object& bars = AddLayer(interface, "HealthBars", 0);
  bars.Add<BattleOverlay>();
  hud.HPBarCanvas = bars.Get<Canvas>();

  Object& hudLayer = AddLayer(interface, "Hud", 1);
  hud.CanvasDefaultUI = hudLayer.Get<Canvas>();
  hud.CanvasDefaultUIAnim = hudLayer.Add<Animator>();
  BuildBattleHud(hudLayer);
  const HudGroups groups = BuildHud(hudLayer);

  Object& panels = AddLayer(interface, "Panels", 2);
  hud.CanvasMain = panels.Get<Canvas>();
  BuildDeckPanels(panels);
  BuildStatPanel(panels);
  BuildTownPanels(panels);
  BuildTowerShop(panels);
  BuildDaySkipPanel(panels);
  BuildBoxPanel(panels);
  BuildHeroCardsPanel(panels);
  BuildHeroFusionPanel(panels);
  BuildItemPanels(panels);
  BuildQuestPanels(panels);
  BuildEncyclopedia(panels);
  BuildOfflinePanel(panels);
  BuildDailyRewards(panels);
  hud.CanvasFirst = AddLayer(interface, "Banners", 3).Get<Canvas>();

  Object& results = AddLayer(interface, "Results", 4);
  BuildBattleEndPanels(results);
  BuildModes({groups.castleView, groups.overlay, panels, results});
  Object& options = AddLayer(interface, "Options", 5);
  BuildOptionPanels(options);
  BuildMarketPanel(options);
  BuildGiftCalendar(options);
  BuildReceivedRewardsPanel(options);
  BuildBuyPanel(options);
  BuildDialogs(AddLayer(interface, "Dialogs", 6));
  BuildHeroAd(AddLayer(interface, "Advertisement", 7));
  BuildScreenFade(AddLayer(interface, "ScreenFade", 8));
}

}  // namespace drask
