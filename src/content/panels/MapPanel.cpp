// The world map: two pages with markers, a list that scrolls the map to the chosen marker, the choice of the
// deck, and the raid energy.
#include "content/lands/WorldMap.h"
#include "content/panels/CardKit.h"
#include "content/panels/CurrencyPlates.h"
#include "content/panels/HudPlate.h"
#include "content/panels/ModePanels.h"
#include "content/units/StageBossRows.h"
#include "content/units/UnitTemplates.h"
#include "engine/ui/Pulse.h"
#include "game/battle/Battles.h"
#include "game/battle/units/UnitRegistry.h"
#include "game/core/Unlocks.h"
#include "game/market/TimedRewards.h"
#include "game/modes/DungeonPanel.h"
#include "game/modes/WorldMapPanel.h"
#include "game/stages/Stage.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/town/AdEnergyHandler.h"

namespace drask {

using namespace engine;

namespace {

constexpr TextRef kRaids{"Raid"};
constexpr float kBarHeight = 64, kListWidth = 266;
constexpr float kRingDiameter = 76;  // of the ring around the highlighted marker

// ---- Markers

// The portrait of the boss of a raid or an event. A StageBoss has the stage's title as its name. A raid
// without a StageBoss has bosses of the castle's daily battles: the first of them is shown.
Picture FaceOf(StageId raidOrEvent) {
  const UnitRegistry& registry = *UnitRegistry::Instance();
  for (int boss = 0; boss < registry.CountOf(UnitCategory::StageBoss); ++boss)
    if (content::StageBossKindOf(static_cast<content::StageBoss>(boss)).stageWithSameName == raidOrEvent)
      return registry.PortraitOf(UnitCategory::StageBoss, boss);
  return registry.PortraitOf(UnitCategory::Boss, content::FirstReturningBossOf(raidOrEvent.number));
}

MapMarker& BuildMarker(Object& mapPicture, const char* kind, StageId stage, glm::vec2 middle, float size) {
  Object& container = kit::Group(mapPicture, fmt::format("{}{}", kind, stage.number),
                                 place::At(place::BottomLeft, middle - size / 2, glm::vec2(size)));
  auto& marker = container.Add<MapMarker>();
  marker.stage = stage;
  marker.disc = &container.Add<Image>(BoxStyle{.corner = size / 2, .border = 3, .shadow = 5});
  marker.button = &container.Add<Button>();
  return marker;
}

void AddNumber(MapMarker& marker, float size) {
  kit::Text(*marker.object, "Number", place::Fill(2, 2, 2, 2), std::to_string(marker.stage.number), size)
      .Outlined();
}

// The name leaves room for the ring that may surround the marker, and is as wide as the neighbouring markers
// allow.
void AddName(MapMarker& marker, float markerSize) {
  const float nameGap = (kRingDiameter - markerSize) / 2;
  const glm::vec2 size{marker.stage.kind == StageKind::Conquest ? 124 : 108, 50};
  marker.name = &kit::Text(*marker.object, "Name",
                           {place::Bottom, place::Bottom, /*pivot=*/place::Top, {0, -nameGap}, size}, "", 16,
                           Align::Middle, Colour(0xfff6e0))
                     .Aligned(Align::Middle, Align::Top)
                     .Outlined(2, Colour(0x4a2c1c))
                     .ExpectSeveralLines();
  marker.name->isTouchable = true;  // a press on the name presses the marker
}

void BuildContinent(Object& mapPicture, WorldMapPanel& map) {
  constexpr float kStageSize = 46, kRaidOrEventSize = 58, kDungeonSize = 60;
  const auto add = [&](const char* kind, StageId stage, glm::vec2 position, float size) -> MapMarker& {
    MapMarker& marker = BuildMarker(mapPicture, kind, stage, position, size);
    AddName(marker, size);
    map.markers.push_back(&marker);
    return marker;
  };
  const auto forEach = [](std::span<const glm::vec2> positions, auto build) {
    for (size_t i = 0; i < positions.size(); ++i) build(static_cast<int>(i) + 1, positions[i]);
  };
  forEach(content::ConquestPositions(), [&](int number, glm::vec2 position) {
    AddNumber(add("Conquest", {StageKind::Conquest, number}, position, kStageSize), text_size::Normal);
  });
  const auto addRaidOrEvent = [&](const char* kind, StageId stage, glm::vec2 position) -> MapMarker& {
    MapMarker& marker = add(kind, stage, position, kRaidOrEventSize);
    marker.picture =
        &kit::Icon(*marker.object, "Face", place::Fill(3, 3, 3, 3), FaceOf(stage)).InOwnColours();
    marker.picture->SetBox({.corner = kRaidOrEventSize / 2 - 3});
    return marker;
  };
  forEach(content::RaidPositions(), [&](int number, glm::vec2 position) {
    addRaidOrEvent("Raid", {StageKind::Raid, number}, position);
  });
  forEach(content::EventPositions(), [&](int number, glm::vec2 position) {
    MapMarker& marker = addRaidOrEvent("Event", {StageKind::Event, number}, position);
    AdEnergyHandler& timers = *AdEnergyHandler::Instance();
    // Event 1 pays mithril, event 2 gems.
    Countdown& countdown = number == 1 ? timers.mithrilEventCountdown : timers.gemEventCountdown;
    countdown.button = *marker.button;
    marker.countdown = &kit::Group(*marker.object, "Rest", place::Fill());
    countdown.label =
        kit::Text(*marker.countdown, "Text",
                  {place::Top, place::Top, /*pivot=*/place::Bottom, {0, 1}, {110, 22}}, "", text_size::Small)
            .Outlined(2);
  });
  forEach(content::DungeonPositions(), [&](int number, glm::vec2 position) {
    MapMarker& marker = add("Dungeon", {KindOfDungeon(number - 1), 1}, position, kDungeonSize);
    marker.object->name = fmt::format("Dungeon{}", number);
    marker.picture =
        &kit::Icon(*marker.object, "Face", place::Fill(12, 12, 12, 12), IconOfDungeon(number - 1));
  });
}

void BuildSieges(Object& mapPicture, WorldMapPanel& map) {
  constexpr float kSize = 42;
  int number = 0;
  for (const glm::vec2 position : content::SiegePositions()) {
    MapMarker& marker = BuildMarker(mapPicture, "Siege", {StageKind::Siege, ++number}, position, kSize);
    AddNumber(marker, text_size::Small);
    map.markers.push_back(&marker);
  }
}

// ---- The map's pages

Object& BuildIndicator(Object& mapPicture) {
  Object& container =
      kit::Group(mapPicture, "Indicator", place::At(place::BottomLeft, {0, 0}, glm::vec2(kRingDiameter)));
  Object& ring = kit::Group(container, "Ring", place::Fill());
  ring.Add<Image>(BoxStyle{Colour(0xffe27a, 0.45f), Colour(0xffc23a, 0.45f), /*corner=*/kRingDiameter / 2,
                           /*border=*/5, Colour(0xfff3b0), /*shadow=*/8})
      .Untouchable();
  ring.Add<Pulse>(0.1f, 1.3f);
  container.SetActive(false);
  return container;
}

// Fits the map's window into the screen, but never larger than the map. Runs with the layout, so that the map
// can be centred on the next stage before the first frame.
class MapWindowFitter : public WidgetPart {
 public:
  Widget* window = nullptr;
  void Arrange(const Area& area) override {
    constexpr float kLeft = kListWidth + 2 * kEdge, kTop = kBarHeight + kEdge;
    const glm::vec2 available = area.Size() - glm::vec2(kLeft, kTop) - kEdge;
    const glm::vec2 unusedSize = glm::max(available - content::kMapSize, 0.0f);
    window->SetPlacement(place::Fill(kLeft, kEdge + unusedSize.y, kEdge + unusedSize.x, kTop));
  }
};

void BuildPage(Object& window, WorldMapPanel& map, WorldMapPanel::PageId page) {
  const bool isContinent = page == WorldMapPanel::Continent;
  Object& container = kit::Group(window, isContinent ? "ConquerContainer" : "SeigeContainer", place::Fill());
  auto& view = container.Add<ScrollView>(/*isVertical=*/true, /*isHorizontal=*/true);
  view.Content().SetPlacement(place::At(place::BottomLeft, {0, 0}, content::kMapSize));
  Object& mapPicture = isContinent ? content::AddContinentMap(*view.Content().object)
                                   : content::AddSiegeMap(*view.Content().object);
  map.pages[page].container = &container;
  map.pages[page].view = &view;
  map.pages[page].indicator = &BuildIndicator(mapPicture);
  isContinent ? BuildContinent(mapPicture, map) : BuildSieges(mapPicture, map);
}

// The list of stages beside the map. A press on a stage highlights it on the map, or opens it if it is
// highlighted already.
void BuildStageList(Object& root, WorldMapPanel& map) {
  // The tabs are for the continent's stages. The page of sieges has no tabs: all its stages are listed.
  const auto showsKinds = [&map](std::initializer_list<StageKind> kinds) {
    return [&map, kinds = std::vector(kinds)](int item) {
      const StageKind kind = map.markers[item]->stage.kind;
      return kind == StageKind::Siege || std::ranges::count(kinds, kind) > 0;
    };
  };
  using enum StageKind;
  std::vector<CardList::Tab> tabs{
      {[] { return Lang::Get().ConquerMode(); }, showsKinds({Conquest})},
      {[] { return kRaids(); }, showsKinds({Raid, Event})},
      {[] { return Lang::Get().Dungeon(); }, showsKinds({Crypt, Desert, Trial, Fortress})}};
  // {anchorMin, anchorMax, pivot, position, size}: on the left, below the bar at the top.
  const engine::Placement leftColumn{
      {0, 0}, {0, 1}, {0, 0}, {kEdge, kEdge}, {kListWidth, -kBarHeight - 2 * kEdge}};
  map.stageList = &BuildCardList(root, "ShortCuts", leftColumn, std::move(tabs),
                                 {.columns = 1, .card = {kListWidth - 26, 46}, .gap = {4, 4}});
  for (const CardList::Tab& tab : map.stageList->tabs) {
    Label& caption = *kit::LabelOf(*tab.button);
    caption.SetSize(text_size::Small);
    Widget::Of(*caption.object).SetPlacement(place::Fill(2, 3, 2, 3));
  }
  map.stageList->onShow = [&map](Object& cell, int item) {
    const Card& card = *cell.Get<Card>();
    const MapMarker& marker = *map.markers[item];
    // These stages open one after another.
    const bool isSequential = marker.stage.kind == Conquest || marker.stage.kind == Siege;
    card.button->SetInteractable(!isSequential || marker.CurrentStatus() != MapMarker::Status::Closed);
    const float textLeft = card.picture->object->IsActiveSelf() ? 46 : 12;
    Widget::Of(*card.text->object).SetPlacement(place::Fill(textLeft, 3, 32, 3));
  };
  // One line for each stage: portrait, name and status.
  map.stageList->makeCard = [](Object& cell) {
    Card& card = BuildCard(cell);
    Widget::Of(*card.picture->object).SetPlacement(place::At(place::Left, {6, 0}, {36, 36}));
    Widget::Of(*card.mark->object).SetPlacement(place::At(place::Right, {-8, 0}, {20, 20}));
    card.text->Aligned(Align::Left).ExpectSeveralLines();
  };
}

// ---- The bar above

void BuildTabs(Object& bar, WorldMapPanel& map) {
  Object& tabs = kit::Group(bar, "Sheets", place::Box(174, 0, 364, 48));
  const auto tab = [&](const char* name, float x, Picture picture, TranslatedText::Text text) -> Button& {
    Button& button =
        kit::IconTextButton(tabs, name, place::Box(x, 0, 178, 48), picture, "", kit::ButtonColour::Plain);
    button.isTab = true;
    return Translated(button, std::move(text));
  };
  map.pages[WorldMapPanel::Continent].tab = &tab("SwitchToConquer", 0, "flying-flag", &Lang::ConquerMode);
  Button& siegeTab = tab("SwitchToSeige", 186, "siege-tower", &Lang::SiegeModeText);
  map.pages[WorldMapPanel::Sieges].tab = &siegeTab;
  map.siegeLock = kit::Icon(*siegeTab.object, "Lock", place::At(place::TopRight, {6, 6}, {26, 26}), "padlock",
                            kit::palette::Gold)
                      .object;
}

void BuildPowerAndDecks(Object& bar, WorldMapPanel& map) {
  Object& power = DarkPlate(bar, "ConquestPower", place::Box(558, 2, 132, 44));
  kit::Icon(power, "Icon", place::At(place::Left, {8, 0}, {28, 28}), "crossed-swords", Colour(0xf0605a));
  map.conquestPower = &kit::Text(power, "Number", place::Fill(42, 4, 8, 4), "", 20, Align::Left);
  Object& decks = kit::Group(bar, "Decks", place::Box(698, 2, 138, 44));
  for (size_t deck = 0; deck < map.decks.size(); ++deck) {
    const float x = 46 * static_cast<float>(deck);
    map.decks[deck] =
        &kit::TextButton(decks, fmt::format("MapDeck{}", deck), place::Box(x, 0, 42, 44),
                         std::string(1, static_cast<char>('A' + deck)), kit::ButtonColour::Quiet);
    map.decks[deck]->isTab = true;
  }
  map.LineUpBtn = &kit::IconButton(bar, "MapFormation", place::Box(842, 0, 48, 48), "rally-the-troops");
}

// The raid energy, and the button that gives one energy for watching an advertisement.
void BuildEnergy(Object& bar) {
  TimedRewards::Instance();  // created now: the energy grows even before the map is opened
  BuildEnergyPlate(bar, place::At(place::TopRight, {-148, 0}, {140, 48}));
  Button& energyAdButton =
      kit::IconTextButton(bar, "EnergyAd", place::At(place::TopRight, {0, 0}, {140, 48}), "clapperboard", "");
  AdEnergyHandler& timers = *AdEnergyHandler::Instance();
  timers.energyAd.button = energyAdButton;
  timers.energyAd.label = *kit::LabelOf(energyAdButton);
}

// Prepares the map's meshes before it is opened for the first time, but never during a battle.
class MapPreloader : public Component {
 public:
  void OnStart() override { Start(Preload()); }

 private:
  static Routine Preload() {
    constexpr float kCheckInterval = 0.5f;
    do co_await RealSeconds(kCheckInterval);
    while (!IsFeatureOpen(Feature::Conquest) || Battles::Instance().Running());
    content::PrepareMapMeshes();
  }
};

}  // namespace

void BuildWorldMap(const ModeLayers& layers) {
  layers.panels.Add<MapPreloader>();
  Object& root = kit::Group(layers.panels, "ConquerMap", place::Fill());
  root.SetActive(false);
  root.Add<Image>(BoxStyle{Colour(0x3a2c48), Colour(0x221a30)});
  auto& map = root.Add<WorldMapPanel>();

  Object& window = kit::Group(root, "Window", place::Fill());
  root.Add<MapWindowFitter>().window = &Widget::Of(window);
  for (const auto page : {WorldMapPanel::Continent, WorldMapPanel::Sieges}) BuildPage(window, map, page);
  Object& frame = kit::Group(window, "Frame", place::Fill(-3, -3, -3, -3));
  frame.Add<Image>(BoxStyle{.corner = 8, .border = 4, .borderColour = kit::palette::Frame}).Untouchable();
  BuildStageList(root, map);

  Object& bar = kit::Group(root, "Bar", {{0, 1}, {1, 1}, {0.5f, 1}, {0, -kEdge}, {-2 * kEdge, 48}});
  map.closeBtn = &Translated(kit::IconTextButton(bar, "ConquerToHomeBtn", place::Box(0, 0, 160, 48),
                                                 "village", "", kit::ButtonColour::Navigate),
                             TextRef{"Town"});
  BuildTabs(bar, map);
  BuildPowerAndDecks(bar, map);
  BuildEnergy(bar);
}

}  // namespace drask
