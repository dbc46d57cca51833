// The option panel and the choice of language.
#include "content/panels/Captions.h"
#include "content/panels/Panels.h"
#include "engine/ui/Layout.h"
#include "game/core/DataController.h"
#include "game/Title.h"
#include "game/text/Language.h"

namespace drask {

using namespace engine;

namespace {

constexpr glm::vec2 kSize{760, 510}, kTile{220, 74};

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
    {"Language", "world", &Lang::LanguageLabel, &OptionPanelRoom::LanguageBtn},
    {"Graphics", "eyeball", &Lang::Graphics, &OptionPanelRoom::GraphicsBtn},
    {"Stick", "joystick", nullptr, &OptionPanelRoom::JoystickLRBtn, &OptionPanelRoom::LRtxt},
    {"AutoSave", "save-arrow", nullptr, &OptionPanelRoom::AutoSaveOnOff, &OptionPanelRoom::AutosaveText},
    {"Save", "scroll-unfurled", nullptr, &OptionPanelRoom::SaveButton, &OptionPanelRoom::SaveBtnText},
    {"Community", "public-speaker", &Lang::Notice, &OptionPanelRoom::HomepageBtn},
    {"Restore", "backward-time", nullptr, &OptionPanelRoom::LoadButton},
    {"Restore2", "backward-time", nullptr, &OptionPanelRoom::LoadButton2},
};

const Tile kGraphicsTiles[] = {
    {"Damage", "abacus", &Lang::DamageDisplay, &OptionPanelRoom::DamageDisplayBtn,
     &OptionPanelRoom::DamageDisplayOnOffText},
    {"Coins", "two-coins", &Lang::CoinEff, &OptionPanelRoom::CoinEffBtn, &OptionPanelRoom::CoinEffOnOffText},
    {"Gauges", "health-normal", &Lang::HealthGauge, &OptionPanelRoom::HealthGaugeBtn,
     &OptionPanelRoom::HealthGaugeOnOffText},
    {"Frames", "clockwork", nullptr, &OptionPanelRoom::FPScontBtn, &OptionPanelRoom::FPStext},
};

void BuildTile(Object& grid, UIManager& ui, const Tile& tile) {
  Button& button = kit::PriceButton(grid, tile.name, place::At(place::Middle, {0, 0}, kTile), tile.picture, "",
                                    kit::Tone::Plain);
  ui.*tile.button = button;
  Label& caption = *kit::LabelOf(button);
  if (tile.text) Translated(caption, tile.text);
  if (!tile.state) return;
  if (!tile.text) {
    ui.*tile.state = caption;
    return;
  }
  Widget::Of(*caption.object).SetPlace(place::Fill(52, 30, 10, 6));
  ui.*tile.state = kit::Text(*button.object, "State", place::Fill(52, 6, 10, 40), "", text_size::Small).Outlined();
}

template <size_t N>
void BuildTiles(Object& body, UIManager& ui, const Tile (&tiles)[N], int columns, const Placement& where) {
  Object& grid = kit::Group(body, "Grid", where);
  grid.Add<Layout>(Layout::Plan{.way = Layout::Way::Grid, .gap = 14, .align = place::Top, .columns = columns});
  for (const Tile& tile : tiles) BuildTile(grid, ui, tile);
}

// For a player who has lost his game, led by somebody who knows: five quick taps on a word bring old copies back.
void HideTaps(Label& word, void (DataController::*ask)()) {
  Object& area = kit::Group(*word.object, "Taps", place::Fill());
  area.Add<Image>(BoxStyle{colours::Clear, colours::Clear});
  area.Add<Button>().AddListener([ask] { (DataController::Instance()->*ask)(); });
}

void BuildGraphics(Object& canvas, UIManager& ui) {
  const kit::PanelParts parts = kit::Panel(canvas, "Graphics", {540, 270}, " ");
  Translated(*parts.title, &Lang::Graphics);
  HideTaps(*parts.title, &DataController::AskSaveCloudBackup);
  ui.GraphicsPanel = parts.root;
  ui.GraphicsCloseBtn = parts.close;
  BuildTiles(*parts.body, ui, kGraphicsTiles, 2, place::Fill(20, 20, 20, 60));
}

void BuildLanguages(Object& canvas, UIManager& ui) {
  const kit::PanelParts parts = kit::Panel(canvas, "Languages", {620, 430}, " ");
  Translated(*parts.title, &Lang::LanguageLabel);
  HideTaps(*parts.title, &DataController::AskLoadCloudBackup);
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
  ui.OptionTitle = Translated(*parts.title, &Lang::OptionTitle);
  ui.OptionCloseBtn = parts.close;
  BuildTiles(*parts.body, ui, kTiles, 3, place::Fill(20, 90, 20, 52));
  Language* language = Language::Instance();
  language->Restore = kit::LabelOf(*ui.LoadButton);
  language->Restore2 = kit::LabelOf(*ui.LoadButton2);
  ui.RestoreTip = kit::Text(*parts.body, "RestoreTip", place::At(place::Bottom, {0, 94}, {680, 24}), "",
                            text_size::Small, Align::Middle, kit::hue::Muted);
  ui.LangThumnails.fill("world");
  ui.LanguageFlag = ui.LanguageBtn->object->FindChild("Icon")->Get<Image>();

  ui.WaveQuitBtn = Translated(kit::TextButton(*parts.body, "Retreat", place::At(place::Bottom, {0, 28}, {260, 62}), "",
                                              kit::Tone::Stop, 24),
                              &Lang::Retract);
  ui.VersionText = kit::Text(*parts.body, "Version", place::At(place::BottomRight, {-20, 14}, {120, 24}),
                             fmt::format("v {}", kGameVersion), text_size::Small, Align::Right, kit::hue::Muted);
  BuildLanguages(canvas, ui);
  BuildGraphics(canvas, ui);
  HideTaps(*ui.VersionText, &DataController::AskBackupLoad);
  HideTaps(*ui.OptionTitle, &DataController::AskBackupLoad2);
}

}  // namespace drask
