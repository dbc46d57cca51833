// The interface of the castle's defense: start button, choice of an earlier day, repetition of the previous
// day, skipping of days, and the progress of the waves.
#include "content/panels/HudPlate.h"
#include "content/panels/ModePanels.h"
#include "content/panels/Tooltips.h"
#include "engine/ui/SlideAway.h"
#include "game/battle/Battles.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/core/GameFlow.h"
#include "game/modes/BattleStarts.h"
#include "game/modes/DaySkipOffer.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/ui/Hud.h"
#include "game/views/Views.h"

namespace drask {

using namespace engine;

namespace {

// The player can choose any day of the game up to the current one, and play it again.
void BuildDaySelector(Object& overlay, Hud& hud, const std::function<bool()>& isModeSelected) {
  Object& daySelection = kit::Group(overlay, "DayChoice", place::Fill());
  // Out of sight while "castle" is false, or "defense", "box" or "arrange" is true. These are bools of the
  // animator Hud::CanvasDefaultUIAnim.
  daySelection.Add<SlideAway>(
      std::vector<SlideAway::Condition>{{"castle", false}, {"defense"}, {"box"}, {"arrange"}},
      glm::vec2(0, 140));
  hud.TimeJumpBtn =
      kit::IconButton(daySelection, "TimeJump", place::At(place::Top, {138, -kEdge}, {48, 48}), "calendar");
  BuildTooltipBelow(*hud.TimeJumpBtn->object, TextRef{"TimeJumpAbout"});
  Object& group = kit::Group(daySelection, "DaySelector", place::At(place::Top, {0, -72}, {380, 44}));
  hud.DifficultySlider = group.Add<Slider>(kit::palette::Gold, /*isInteractable=*/true);
  hud.DifficultySlider->wholeNumbers = true;
  group.SetActive(false);
  hud.DifficultySlider->onChanged.Add([&hud](float) { hud.ChangeWaveNum(); });
  const auto addButton = [&](const char* name, glm::vec2 anchor, float x, const char* text,
                             void (Hud::*changeDay)()) {
    const Placement placement{anchor, anchor, place::Middle, {x, 0}, {44, 44}};
    kit::TextButton(group, name, placement, text, kit::ButtonColour::Plain, text_size::Large)
        .AddListener([&hud, changeDay] { (hud.*changeDay)(); });
  };
  addButton("Minus", place::Left, -28, "-", &Hud::ChangeWaveNumMinus);
  addButton("Plus", place::Right, 28, "+", &Hud::ChangeWaveNumPlus);
  AddVisibilityRule({hud.TimeJumpBtn->object, in_view::Castle, Feature::DaySelector, isModeSelected});
  AddVisibilityRule({group, in_view::OnDemand});  // TimeJumpBtn shows it
}

void BuildRepeatAndSkip(Object& castleView, Hud& hud, const std::function<bool()>& isModeSelected) {
  constexpr Placement kTooltipPlacement{
      place::TopRight, place::TopRight, /*pivot=*/place::BottomRight, {0, 8}, {330, 66}};
  const auto addButton = [&](const char* name, float x, TranslatedText::Text text, TextRef description,
                             Feature neededFeature) -> Button& {
    Button& button =
        Translated(kit::TextButton(castleView, name, place::At(place::BottomRight, {x, 112}, {128, 46}), ""),
                   std::move(text));
    BuildTooltip(*button.object, kTooltipPlacement, description);
    AddVisibilityRule({button.object, in_view::Castle, neededFeature, isModeSelected});
    return button;
  };
  hud.RepeatDefenseBtn = addButton("Repeat", -kEdge, &Lang::Repeat, TextRef{"RepeatAbout"}, Feature::Repeat);
  hud.RepeatDefenseBtn->AddListener([] { BattleStarts::Instance().RepeatStart(); });
  DaySkipOffer::Instance().WaveSkipBtn =
      addButton("Skip", -148, &Lang::Skip, TextRef{"SkipAbout"}, Feature::DaySkip);
}

void BuildProgress(Object& overlay) {
  EnemySpawner& spawner = EnemySpawner::Instance();
  Object& progress = kit::Group(overlay, "Progress", place::At(place::Top, {0, -72}, {240, 18}));
  spawner.wBar = kit::Bar(progress, "Bar", place::Fill(), Colour(0xe2574c));
  Object& badge =
      kit::Group(progress, "Badge", {place::Left, place::Left, /*pivot=*/place::Middle, {0, 0}, {38, 38}});
  badge.Add<Image>(BoxStyle{Colour(0x8a3038), Colour(0x5c1c26), 19, 2, kit::palette::Frame}).Untouchable();
  kit::Icon(badge, "Icon", place::Fill(6, 6, 6, 6), "orc-head");
  progress.SetActive(false);
  spawner.WaveProgress = progress;
}

}  // namespace

void BuildDayMode(const ModeLayers& layers) {
  Hud& hud = Hud::Instance();
  Button& startButton =
      mode::StartButton(layers.castleView, "WaveStart", "crossed-swords", kit::ButtonColour::Go);
  hud.WaveStartBtn = startButton;
  startButton.AddListener([] { BattleStarts::Instance().WaveStart(); });
  const int modeIndex = StartPanel::Instance()->Add(
      {&startButton, "checked-shield",
       &mode::Title(layers.overlay, "DefenseModeTitle", "checked-shield", &Lang::DefenseModeTitleNormal)});
  // Whether the mode switch is set to this mode.
  const auto isModeSelected = [modeIndex] { return StartPanel::Instance()->IsModeSelected(modeIndex); };
  AddVisibilityRule({startButton.object, in_view::Castle, Feature::Always, isModeSelected});

  Object& dayPlate = mode::TopPlate(layers.overlay, "Day", Colour(0x6b4f8f), Colour(0x4d3a6d));
  hud.WaveNumBack = dayPlate;
  hud.WaveNumText = mode::TopPlateNumber(dayPlate, /*leftMargin=*/12);
  AddVisibilityRule({dayPlate, in_view::Everywhere, Feature::Always, [isModeSelected] {
                       return GameFlow::Instance().isTownMode() ||
                              (isModeSelected() && Battles::Instance().field().IsAtCastle());
                     }});
  BuildDaySelector(layers.overlay, hud, isModeSelected);
  BuildRepeatAndSkip(layers.castleView, hud, isModeSelected);
  BuildProgress(layers.overlay);
}

}  // namespace drask
