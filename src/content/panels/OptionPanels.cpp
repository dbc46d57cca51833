// The option panel and the choice of language.
#include "content/panels/Captions.h"
#include "content/panels/Panels.h"
#include "engine/ui/Layout.h"
#include "game/Title.h"

namespace drask {

using namespace engine;

namespace {

constexpr glm::vec2 kSize{760, 520}, kTile{220, 74};

// Each language in its own words, by language number.
constexpr std::array<const char*, 8> kLanguages{"English", "한국어",   "Español", "Italiano",
                                                "日本語",  "简体中文", "Deutsch", "繁體中文"};

struct Tile {
  const char* name;
  Picture picture;
  TranslatedText::Member text;  // none: the rules write it
  Field<Button> OptionPanelRoom::*button;
  Field<Label> OptionPanelRoom::*state = nullptr;
};

const Tile kTiles[] = {
    {"Sound", "sound-on", &Lang::SoundLabel, &OptionPanelRoom::SoundOnOff},
    {"Music", "musical-notes", &Lang::BGMLabel, &OptionPanelRoom::BGMOnOff},
    {"Shake", "vibrating-smartphone", &Lang::CamShakeLabel, &OptionPanelRoom::ShakeOnOff},
    {"Damage", "abacus", &Lang::DamageDisplay, &OptionPanelRoom::DamageDisplayBtn,
     &OptionPanelRoom::DamageDisplayOnOffText},
    {"Coins", "two-coins", &Lang::CoinEff, &OptionPanelRoom::CoinEffBtn, &OptionPanelRoom::CoinEffOnOffText},
    {"Gauges", "health-normal", &Lang::HealthGauge, &OptionPanelRoom::HealthGaugeBtn,
     &OptionPanelRoom::HealthGaugeOnOffText},
    {"Frames", "clockwork", nullptr, &OptionPanelRoom::FPScontBtn, &OptionPanelRoom::FPStext},
    {"Stick", "joystick", nullptr, &OptionPanelRoom::JoystickLRBtn, &OptionPanelRoom::LRtxt},
    {"Language", "world", &Lang::LanguageLabel, &OptionPanelRoom::LanguageBtn},
};

void BuildTile(Object& grid, UIManager& ui, const Tile& tile) {
  Button& button = kit::PriceButton(grid, tile.name, place::At(place::Middle, {0, 0}, kTile), tile.picture, "",
                                    kit::Tone::Plain);
  ui.*tile.button = button;
  Label& caption = *kit::LabelOf(button);
  const bool hasBoth = tile.text && tile.state;
  if (tile.text) Translated(caption, tile.text);
  if (hasBoth) Widget::Of(*caption.object).SetPlace(place::Fill(52, 30, 10, 6));
  if (hasBoth)
    ui.*tile.state = kit::Text(*button.object, "State", place::Fill(52, 6, 10, 40), "", text_size::Small).Outlined();
  else if (tile.state)
    ui.*tile.state = caption;
}

void BuildLanguages(Object& canvas, UIManager& ui) {
  const kit::PanelParts parts = kit::Panel(canvas, "Languages", {620, 430}, " ");
  Translated(*parts.title, &Lang::LanguageLabel);
  ui.LanguagePanel = parts.root;
  ui.LanguageCloseBtn = parts.close;
  Object& grid = kit::Group(*parts.body, "Grid", place::Fill(20, 20, 20, 50));
  grid.Add<Layout>(Layout::Plan{.way = Layout::Way::Grid, .gap = 14, .columns = 2});
  for (size_t i = 0; i < kLanguages.size(); ++i)
    ui.LanguageBtns[i] = kit::TextButton(grid, kLanguages[i], place::At(place::Middle, {0, 0}, {250, 66}),
                                         kLanguages[i], kit::Tone::Plain, 24);
}

}  // namespace

void BuildOptionPanels(Object& canvas, UIManager& ui) {
  const kit::PanelParts parts = kit::Panel(canvas, "Options", kSize, " ");
  ui.OptionPanel = parts.root;
  ui.OptionTitle = parts.title;
  ui.OptionCloseBtn = parts.close;
  Object& grid = kit::Group(*parts.body, "Grid", place::Fill(20, 110, 20, 50));
  grid.Add<Layout>(Layout::Plan{.way = Layout::Way::Grid, .gap = 16, .columns = 3});
  for (const Tile& tile : kTiles) BuildTile(grid, ui, tile);
  ui.LangThumnails.fill("world");
  ui.LanguageFlag = ui.LanguageBtn->object->FindChild("Icon")->Get<Image>();

  ui.WaveQuitBtn = Translated(kit::TextButton(*parts.body, "Retreat", place::At(place::Bottom, {0, 28}, {260, 62}), "",
                                              kit::Tone::Stop, 24),
                              &Lang::Retract);
  ui.VersionText = kit::Text(*parts.body, "Version", place::At(place::BottomRight, {-20, 14}, {120, 24}),
                             fmt::format("v {}", kGameVersion), text_size::Small, Align::Right, kit::hue::Muted);
  BuildLanguages(canvas, ui);
}

}  // namespace drask
