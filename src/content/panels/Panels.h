// Builds the interface of the play scene and sets every field that the rules use. A field left empty is
// reported by name.
#pragma once

#include "engine/ui/Kit.h"

namespace drask {

// All sheets and panels, on an object of their own below the root.
void BuildInterface(engine::Object& root);

// Lets Escape press the button that leaves the panel.
void LeaveBy(const engine::kit::PanelParts& parts, engine::Button& way);

// For a sheet beside what it is about: the world is dimmed by a share of the usual shade and takes no taps,
// while the row above, with balances and options, stays bright and alive.
void StandBeside(const engine::kit::PanelParts& parts, float shade);

// One function a group of panels; each sets its own fields.
struct HudGroups {
  engine::Object &castle, &top;  // what slides away with the castle view, and what stays above all
};
HudGroups BuildHud(engine::Object& canvas);
void BuildBattleHud(engine::Object& canvas);
void BuildHouseAd(engine::Object& canvas);
void BuildDialogs(engine::Object& canvas);
void BuildOptionPanels(engine::Object& canvas);
void BuildDeckPanels(engine::Object& canvas);
void BuildStatPanel(engine::Object& canvas);
void BuildTowerShop(engine::Object& canvas);
void BuildTownPanels(engine::Object& canvas);
void BuildBattleEndPanels(engine::Object& canvas);
void BuildOfflinePanel(engine::Object& canvas);
void BuildBuyPanel(engine::Object& canvas);
void BuildSkipPanel(engine::Object& canvas);
void BuildBoxPanel(engine::Object& canvas);
void BuildHeroCardsPanel(engine::Object& canvas);
void BuildFusionPanel(engine::Object& canvas);
void BuildMarketPanel(engine::Object& canvas);
void BuildGainPanel(engine::Object& canvas);
void BuildRewardPanel(engine::Object& canvas);
void BuildDailyWindow(engine::Object& canvas);
void BuildItemPanels(engine::Object& canvas);
void BuildQuestPanels(engine::Object& canvas);
void BuildEncyclopedia(engine::Object& canvas);
void BuildStarterPanel(engine::Object& canvas);

// Who guides a new player. A game without him is silent, as tools and tests want it.
void BuildTalks(engine::Object& root);
void BuildLessons(engine::Object& root);

}  // namespace drask
