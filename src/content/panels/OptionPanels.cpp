// The option panel and the panels that it opens.
#include "content/panels/Captions.h"
#include "content/panels/Flags.h"
#include "content/panels/Panels.h"
#include "engine/ui/Layout.h"
#include "game/Title.h"
#include "game/services/GamesServiceManager.h"
#include "game/session/DataController.h"
#include "game/session/NoticePanel.h"
#include "game/session/OptionPanel.h"
#include "game/session/RankingPanel.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/ui/BlurRenderer.h"
#include "game/ui/CamShake.h"
#include "game/ui/Panel.h"

namespace drask {

using namespace engine;

namespace {

constexpr glm::vec2 kOptionTile{228, 78};

constexpr TextRef kCommunity{"Community"}, kJoystick{"Joystick"};

// The name of each language in that language, by LangId.
constexpr std::array kLanguages{"English", "한국어",   "Español", "Italiano",
                                "日本語",  "简体中文", "Deutsch", "繁體中文"};
static_assert(kLanguages.size() == static_cast<size_t>(LangId::Count));

struct Tile {
  const char* name;
  Picture picture;
  TranslatedText::Text text;  // none: the game sets the text
  SceneRef<Button> OptionControls::*button;
  SceneRef<Label> OptionControls::*state = nullptr;
};

const Tile kTiles[] = {
    {"Sound", "sound-on", &Lang::SoundLabel, &OptionControls::SoundOnOff, &OptionControls::SoundOnOffText},
    {"Music", "musical-notes", &Lang::BGMLabel, &OptionControls::BGMOnOff, &OptionControls::BGMOnOffText},
    {"Shake", "video-camera", &Lang::CamShakeLabel, &OptionControls::ShakeOnOff},
    {"Graphics", "tv", &Lang::Graphics, &OptionControls::GraphicsBtn},
    {"Language", "world", &Lang::LanguageLabel, &OptionControls::LanguageBtn},
    {"Stick", "joystick", kJoystick, &OptionControls::JoystickLRBtn, &OptionControls::LRtxt},
    {"AutoSave", "save-arrow", &Lang::AutoSave, &OptionControls::AutoSaveOnOff,
     &OptionControls::AutoSaveOnOffText},
    {"Notice", "public-speaker", &Lang::Notice, &OptionControls::NoticeBtn},
    {"Ranking", "podium", &Lang::Ranking, &OptionControls::LeaderboardBtn},
    {"Intro", "book-cover", &Lang::IntroLabel, &OptionControls::WatchIntroBtn},
    {"Save", "scroll-unfurled", &Lang::Save, &OptionControls::SaveButton},
    {"Restore", "backward-time", [](const Lang& lang) { return lang.RestoreLabel() + " 1"; },
     &OptionControls::LoadButton},
    {"Restore2", "backward-time", [](const Lang& lang) { return lang.RestoreLabel() + " 2"; },
     &OptionControls::LoadButton2},
};

const Tile kGraphicsTiles[] = {
    {"Damage", "abacus", &Lang::DamageDisplay, &OptionControls::DamageDisplayBtn,
     &OptionControls::DamageDisplayOnOffText},
    {"Coins", "two-coins", &Lang::CoinEff, &OptionControls::CoinEffBtn, &OptionControls::CoinEffOnOffText},
    {"Gauges", "health-normal", &Lang::HealthGauge, &OptionControls::HealthGaugeBtn,
     &OptionControls::HealthGaugeOnOffText},
    {"Frames", "clockwork", nullptr, &OptionControls::FPScontBtn, &OptionControls::FPStext},
};

// Adds a second, smaller line to the button: the state of its option.
Label& AddStateLabel(Button& button) {
  Widget::Of(*kit::LabelOf(button)->object).SetPlacement(place::Fill(52, /*bottom=*/32, 10, 6));
  return kit::Text(*button.object, "State", place::Fill(52, /*bottom=*/8, 10, 44), "", text_size::Small)
      .Outlined();
}

void BuildOptionTile(Object& grid, OptionControls& ui, const Tile& tile) {
  Button& button = kit::IconTextButton(grid, tile.name, place::At(place::Middle, {0, 0}, kOptionTile),
                                       tile.picture, "", kit::ButtonColour::Plain);
  ui.*tile.button = button;
  if (tile.text) Translated(button, tile.text);
  if (tile.state) ui.*tile.state = tile.text ? AddStateLabel(button) : *kit::LabelOf(button);
}

template <size_t N>
void BuildTiles(Object& body, OptionControls& ui, const Tile (&tiles)[N], int columns,
                const Placement& placement) {
  Object& grid = kit::Group(body, "Grid", placement);
  grid.Add<Layout>(
      Layout::Plan{.kind = Layout::Kind::Grid, .gap = 14, .align = place::Top, .columns = columns});
  for (const Tile& tile : tiles) BuildOptionTile(grid, ui, tile);
}

// A hidden function for players who have lost their saved game and get help: five quick taps on the label
// offer to save or restore a backup. `ask` is called for each tap, and counts them.
void AddHiddenTaps(Label& label, void (DataController::*ask)()) {
  Object& area = kit::Group(*label.object, "Taps", place::Fill());
  area.Add<Image>(BoxStyle{colours::Clear, colours::Clear});
  area.Add<Button>().AddListener([ask] { (DataController::Instance()->*ask)(); });
}

void BuildGraphics(Object& canvas, OptionControls& ui) {
  constexpr int kRows = (std::size(kGraphicsTiles) + 1) / 2;
  const kit::PanelParts parts =
      kit::Panel(canvas, "Graphics", {540, 86 + 92 * kRows}, " ");  // placeholder for the title
  Translated(*parts.title, &Lang::Graphics);
  AddHiddenTaps(*parts.title, &DataController::AskSaveCloudBackup);
  ui.GraphicsPanel = parts.root;
  ui.GraphicsCloseBtn = parts.close;
  parts.root->Add<Panel>().closeBtn = parts.close;
  BuildTiles(*parts.body, ui, kGraphicsTiles, 2, place::Fill(20, 20, 20, /*top=*/60));
}

// Flags keep their colours and are larger than other icons.
Image& ShowFlag(Button& button) {
  Image& flag = button.object->FindChild("Icon")->Get<Image>()->InOwnColours();
  Widget::Of(*flag.object).SetPlacement(place::At(place::Left, {8, 0}, {44, 44}));
  return flag;
}

void BuildLanguages(Object& canvas, OptionControls& ui) {
  constexpr int kRows = (std::size(kLanguages) + 1) / 2;
  const kit::PanelParts parts =
      kit::Panel(canvas, "Languages", {620, 110 + 80 * kRows}, " ");  // placeholder for the title
  Translated(*parts.title, &Lang::LanguageLabel);
  AddHiddenTaps(*parts.title, &DataController::AskLoadCloudBackup);
  ui.LanguagePanel = parts.root;
  ui.LanguageCloseBtn = parts.close;
  parts.root->Add<Panel>().closeBtn = parts.close;
  Object& grid = kit::Group(*parts.body, "Grid", place::Fill(20, 20, 20, /*top=*/50));
  grid.Add<Layout>(Layout::Plan{.kind = Layout::Kind::Grid, .gap = 14, .columns = 2});
  for (size_t i = 0; i < kLanguages.size(); ++i) {
    Button& button =
        kit::IconTextButton(grid, kLanguages[i], place::At(place::Middle, {0, 0}, {250, 66}),
                            FlagOf(static_cast<LangId>(i)), kLanguages[i], kit::ButtonColour::Plain);
    ShowFlag(button);
    ui.LanguageBtns.emplace_back(button);
    ui.LangThumnails.push_back(FlagOf(static_cast<LangId>(i)));
  }
}

void BuildNotice(Object& canvas, OptionControls& ui) {
  const kit::PanelParts parts = kit::Panel(canvas, "Notices", {720, 520}, " ");  // placeholder for the title
  auto& panel = parts.root->Add<NoticePanel>();
  panel.closeBtn = parts.close;
  Translated(*parts.title, &Lang::Notice);
  Object& body = *parts.body;
  Object& sunkenBox = kit::SunkenBox(body, place::Fill(24, /*bottom=*/106, 24, 66));
  panel.Contents =
      &kit::Text(sunkenBox, "Contents", place::Fill(20, 12, 20, 12), "", text_size::Normal, Align::Left)
           .ExpectSeveralLines();
  Object& buttons = kit::Group(body, "Buttons", place::At(place::Bottom, {0, 22}, {660, 64}));
  buttons.Add<Layout>(Layout::Plan{.gap = 16});
  const Placement buttonPlacement = place::At(place::Middle, {0, 0}, {240, 62});
  panel.HomePage = &Translated(
      kit::TextButton(buttons, "HomePage", buttonPlacement, "", kit::ButtonColour::Plain, 24), kCommunity);
  panel.Ok = &Translated(kit::TextButton(buttons, "NoticeOk", buttonPlacement, "", kit::ButtonColour::Go, 24),
                         &Lang::OK);
  ui.HomepageBtn = panel.HomePage;
}

Label& BuildRankingRow(Object& body, float y, Picture picture, TranslatedText::Text name) {
  Object& row = kit::SunkenBox(body, place::Box(30, y, 560, 76));
  kit::Icon(row, "Icon", place::At(place::Left, {18, 0}, {46, 46}), picture, kit::palette::Gold);
  Translated(kit::Text(row, "Name", place::Fill(82, 4, 130, 4), "", text_size::Normal, Align::Left)
                 .ExpectSeveralLines(),
             std::move(name));
  return kit::Text(row, "Best", place::At(place::Right, {-20, 0}, {110, 50}), "", text_size::Title,
                   Align::Right, kit::palette::Gold)
      .Outlined();
}

void BuildRanking(Object& canvas) {
  const kit::PanelParts parts = kit::Panel(canvas, "Rankings", {620, 400}, " ");  // placeholder for the title
  auto& panel = parts.root->Add<RankingPanel>();
  panel.closeBtn = parts.close;
  Translated(*parts.title, &Lang::Ranking);
  Object& body = *parts.body;
  panel.bestDay = &BuildRankingRow(body, 82, "castle", &Lang::NomalDefense);
  panel.bestInfinity = &BuildRankingRow(body, 170, "infinity", &Lang::InfiDefense);
  panel.signedOutLabel = &Translated(kit::Text(body, "SignedOut", place::Box(30, 262, 560, 52), "",
                                               text_size::Normal, Align::Middle, kit::palette::Bad)
                                         .ExpectSeveralLines(),
                                     &Lang::NotSignedInGamesService);
  GamesServiceManager::Instance()->IdText =
      kit::Text(body, "Id", place::At(place::Bottom, {0, 22}, {560, 30}), "", text_size::Small, Align::Middle,
                kit::palette::Muted);
}

}  // namespace

void BuildOptionPanels(Object& canvas) {
  OptionControls& ui = OptionControls::Instance();
  const kit::PanelParts parts = kit::Panel(canvas, "Options", {1010, 530}, " ");  // placeholder for the title
  ui.OptionPanel = parts.root;
  // The background is the blurred picture of the world, darkened.
  Image& background = parts.root->Get<Image>()->InOwnColours();
  background.SetColour(Colour(0x8d86a0));
  parts.root->Add<BlurRenderer>().blurMaterial = background;
  Translated(*parts.title, &Lang::OptionTitle);
  ui.OptionCloseBtn = parts.close;
  SetEscapeButton(parts, *parts.close);
  BuildTiles(*parts.body, ui, kTiles, 4, place::Fill(20, /*bottom=*/90, 20, 52));
  CamShake::Instance()->ShakeOnOffText = AddStateLabel(*ui.ShakeOnOff);
  ui.LanguageFlag = ShowFlag(*ui.LanguageBtn);

  const auto tip = [&](const char* name, TranslatedText::Text text, float y) -> Label& {
    return Translated(kit::Text(*parts.body, name, place::At(place::Bottom, {0, y}, {700, 24}), "",
                                text_size::Small, Align::Middle, kit::palette::Muted),
                      std::move(text));
  };
  ui.RestoreTip = tip("RestoreTip", &Lang::RestoreTooltip, 100);
  ui.RestoreTip2 = tip("RestoreTip2", &Lang::RestoreTooltip2, 60);

  ui.WaveQuitBtn =
      Translated(kit::TextButton(*parts.body, "Retreat", place::At(place::Bottom, {0, 28}, {260, 62}), "",
                                 kit::ButtonColour::Stop, 24),
                 &Lang::Retract);
  ui.VersionText =
      kit::Text(*parts.body, "Version", place::At(place::BottomRight, {-20, 14}, {120, 24}),
                fmt::format("v {}", kGameVersion), text_size::Small, Align::Right, kit::palette::Muted);
  BuildLanguages(canvas, ui);
  BuildGraphics(canvas, ui);
  BuildNotice(canvas, ui);
  BuildRanking(canvas);
  AddHiddenTaps(*ui.VersionText, &DataController::AskBackupLoad);
  AddHiddenTaps(*parts.title, &DataController::AskBackupLoad2);
}

}  // namespace drask
