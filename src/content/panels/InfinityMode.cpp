// The interface of the infinity mode: the mode switch, the start button, the day, the number of kills and the
// result.
#include "content/panels/HudPlate.h"
#include "content/panels/ModePanels.h"
#include "content/panels/Panels.h"
#include "content/panels/ResultKit.h"
#include "content/panels/Tooltips.h"
#include "engine/ui/Layout.h"
#include "game/battle/Battles.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/modes/InfinityDefense.h"
#include "game/modes/InfinityScreen.h"
#include "game/modes/SetInfinityRewardUI.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/views/Views.h"

namespace drask {

using namespace engine;

namespace {

void BuildSwitch(Object& castleView) {
  Button& button = kit::IconButton(castleView, "ModeSwitch",
                                   place::At(place::BottomRight, {-286, 112}, {92, 46}), "infinity");
  BuildTooltip(*button.object,
               {place::TopRight, place::TopRight, /*pivot=*/place::BottomRight, {0, 8}, {190, 44}},
               &Lang::DefenseModeTitleInfinity);
  StartPanel::Instance()->DefenseModeBtn = button;
  button.AddListener([] {
    StartPanel::Instance()->DefenseModeSwitch();
    SoundManager::Instance()->SPlayUI();
  });
  AddVisibilityRule({button.object, in_view::Castle, Feature::InfinityMode});
}

// The number of enemies killed in this battle.
void BuildKillCounter(Object& overlay) {
  Object& kills = DarkPlate(overlay, "Kills", place::At(place::Top, {0, -64}, {130, 34}));
  kit::Icon(kills, "Icon", place::At(place::Left, {8, 0}, {24, 24}), "death-skull", kit::palette::Cream);
  EnemySpawner::Instance().MonsterNumText =
      kit::Text(kills, "Number", place::Fill(36, 3, 8, 3), "0").Outlined();
  kills.SetActive(false);
  EnemySpawner::Instance().MonsterNum = kills;
}

void BuildResult(Object& results) {
  const kit::PanelParts parts = result::Panel(results, "InfinityResult");
  Translated(*parts.title, &Lang::InfiDefense);
  auto& result = parts.root->Add<SetInfinityRewardUI>();
  Object& list = kit::Group(*parts.body, "Amounts", place::Fill(20, /*bottom=*/104, 20, 76));
  list.Add<Layout>(Layout::Plan{.kind = Layout::Kind::Column, .gap = 12, .align = place::Top});
  const auto line = [&](const result::Line& row) { return result::BuildLine(list, row); };
  result.MaxInfinityDays = line({"trophy", kit::palette::Gold, &Lang::Max});
  result.InfinityDays = line({"stairs", kit::palette::Sky, &Lang::SurvivalDayText});
  result.KilledMonsters = line({"death-skull", kit::palette::Cream, &Lang::DeathEnemy});
  result.Mythril = line({"crystal-shine", Colour(0x8fd4f5)});
  std::tie(result.RewardBtn, result.Reward2Btn) = result::BuildClaimButtons(*parts.body);
  result.backBtn = result.RewardBtn;
  parts.root->SetSiblingIndex(0);  // drawn first: its shade must not cover the battle's statistics
}

}  // namespace

void BuildInfinityMode(const ModeLayers& layers) {
  InfinityScreen& screen = *InfinityScreen::Instance();
  BuildSwitch(layers.castleView);
  Button& start = mode::StartButton(layers.castleView, "InfinityStart", "infinity", kit::ButtonColour::Buy);
  screen.InfinityStartBtn = start;
  start.AddListener([] {
    InfinityDefense::InfinityCheckPoint();
    SoundManager::Instance()->SPlayUI();
  });
  const int modeIndex = StartPanel::Instance()->Add(
      {&start, "infinity",
       &mode::Title(layers.overlay, "InfinityModeTitle", "infinity", &Lang::DefenseModeTitleInfinity)});
  // Whether the mode switch is set to this mode.
  const auto isModeSelected = [modeIndex] { return StartPanel::Instance()->IsModeSelected(modeIndex); };
  AddVisibilityRule({start.object, in_view::Castle, Feature::InfinityMode, isModeSelected});

  Object& dayPlaque = mode::TopPlate(layers.overlay, "InfinityDay", Colour(0x2f7f8f), Colour(0x1f566a));
  kit::Icon(dayPlaque, "Icon", place::At(place::Left, {14, 0}, {34, 34}), "infinity", kit::palette::Gold);
  screen.InfinityWaveText = Translated(mode::TopPlateNumber(dayPlaque, /*leftMargin=*/50),
                                       [&screen](const Lang& lang) { return screen.DayText(lang); });
  AddVisibilityRule({dayPlaque, in_view::Castle | in_view::Battle, Feature::InfinityMode, [isModeSelected] {
                       return isModeSelected() && Battles::Instance().field().IsAtCastle();
                     }});
  BuildKillCounter(layers.overlay);
  BuildResult(layers.results);
}

}  // namespace drask
