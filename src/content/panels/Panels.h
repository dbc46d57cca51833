// Builds the interface of the play scene and points the SceneRefs at its parts.
#pragma once

#include "engine/ui/Kit.h"

namespace drask {

// Builds everything but BuildTalks and BuildLessons, on a new child of the root.
void BuildInterface(engine::Object& root);

// Lets Escape press this button of the panel.
void SetEscapeButton(const engine::kit::PanelParts& parts, engine::Button& button);

// For a panel that lies beside an object of the world. Dims the world less than usual, and blocks touches on
// it. The row at the top of the screen, with balances and options, stays bright and usable.
void DimWorldBehind(const engine::kit::PanelParts& parts, float fractionOfUsualShade);

// Two groups of widgets that BuildHud creates and the game modes add to.
struct HudGroups {
  engine::Object &castleView, &overlay;  // `castleView` slides away when another view opens, `overlay` stays
};

// One function for each group of panels.
HudGroups BuildHud(engine::Object& canvas);
void BuildBattleHud(engine::Object& canvas);
void BuildHeroAd(engine::Object& canvas);  // the ad that the player watches for a reward; it shows a hero
void BuildDialogs(engine::Object& canvas);
void BuildOptionPanels(engine::Object& canvas);
void BuildDeckPanels(engine::Object& canvas);
void BuildStatPanel(engine::Object& canvas);
void BuildTowerShop(engine::Object& canvas);
void BuildTownPanels(engine::Object& canvas);
void BuildBattleEndPanels(engine::Object& canvas);
void BuildOfflinePanel(engine::Object& canvas);
void BuildBuyPanel(engine::Object& canvas);
void BuildDaySkipPanel(engine::Object& canvas);
void BuildBoxPanel(engine::Object& canvas);
void BuildHeroCardsPanel(engine::Object& canvas);
void BuildHeroFusionPanel(engine::Object& canvas);
void BuildMarketPanel(engine::Object& canvas);
void BuildReceivedRewardsPanel(engine::Object& canvas);
void BuildGiftCalendar(engine::Object& canvas);
void BuildDailyRewards(engine::Object& canvas);
void BuildItemPanels(engine::Object& canvas);
void BuildQuestPanels(engine::Object& canvas);
void BuildEncyclopedia(engine::Object& canvas);
void BuildFirstHeroPanel(engine::Object& canvas);

void BuildTalks(engine::Object& root);    // the dialogues of the story
void BuildLessons(engine::Object& root);  // the tutorial; most tools and tests leave it out

}  // namespace drask
