// The deck panel, with the castle's slots, the units to choose from and their details; and the choice of the
// battle formation. The castle stays visible, because the changes show there.
#include "content/panels/Captions.h"
#include "content/panels/CardKit.h"
#include "content/panels/DetailPanels.h"
#include "content/panels/HudPlate.h"
#include "content/panels/Panels.h"
#include "content/panels/Tooltips.h"
#include "game/battle/units/FieldUnits.h"
#include "game/core/Formations.h"
#include "game/core/Roster.h"
#include "game/roster/DeckPanel.h"
#include "game/roster/Decks.h"
#include "game/roster/LevelUps.h"
#include "game/roster/LineUp.h"
#include "game/roster/ResetPlacement.h"
#include "game/roster/SetHeroDetail.h"
#include "game/roster/SetSoulDetail.h"
#include "game/roster/UnitFaces.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/views/Views.h"

namespace drask {

using namespace engine;

namespace {

constexpr glm::vec2 kSlotSize{70, 84};
// The slots lie in a strip at the lower edge of the screen, from which kStripTop is measured.
constexpr float kStripHeight = kSlotSize.y + 20, kStripTop = kEdge + kStripHeight + 8;

// All slots in a row on a common background, with an icon before each kind.
void BuildSlots(Object& root, DeckPanel& deck) {
  constexpr float kGap = 4, kIconWidth = 34;
  struct Group {
    int firstSlot;
    Picture picture;
  };
  const Group groups[] = {{0, "castle"},
                          {kFirstFieldSlot, "swordman"},
                          {kHeroSlots, "white-tower"},
                          {kHeroAndTowerSlots, "rock-golem"}};
  const float width = kDeckPanelSlots * (kSlotSize.x + kGap) + std::size(groups) * kIconWidth + 6;
  Object& strip = kit::RaisedBox(root, place::At(place::Bottom, {0, kEdge}, {width, kStripHeight}));
  strip.name = "DeckSlots";
  float x = 4;
  for (int slot = 0; slot < kDeckPanelSlots; slot++) {
    const Group* group = std::ranges::find(groups, slot, &Group::firstSlot);
    if (group != std::end(groups)) {
      kit::Icon(strip, "Kind", place::Box(x + 2, kStripHeight / 2 - 14, 28, 28), group->picture,
                kit::palette::Muted);
      x += kIconWidth;
    }
    Object& cell =
        kit::Group(strip, fmt::format("Slot{}", slot), place::Box(x, 10, kSlotSize.x, kSlotSize.y));
    deck.slots[slot] = &BuildSlotCard(cell);
    x += kSlotSize.x + kGap;
  }
}

// The heroes or towers for the chosen slot.
void BuildLists(Object& root, DeckPanel& deck) {
  constexpr float kWidth = 424, kTop = 136, kHeaderHeight = 46;
  // {anchorMin, anchorMax, pivot, position, size}: on the left, up to kTop below the upper edge.
  const engine::Placement listPlacement{
      {0, 0}, {0, 1}, {0, 0}, {kEdge, kStripTop}, {kWidth, -kTop - kStripTop}};
  const auto addListFrame = [&](const char* name) -> Object& {
    Object& frame = kit::RaisedBox(root, listPlacement);
    frame.name = name;
    return frame;
  };
  constexpr CardListLayout kLayout{.columns = 5, .card = {74, 88}, .gap = {5, 6}};

  std::vector<CardList::Tab> tabs{{.caption = [] { return Lang::Get().All(); }}};
  for (int rareness = 0; rareness < 4; rareness++)
    tabs.push_back(
        {.caption = [] { return std::string("\u2605"); },
         .itemFilter =
             [rareness](int hero) { return Roster::Instance().heroDatas[hero].rareness == rareness; }});
  Object& heroes = addListFrame("Heroes");
  Translated(
      kit::Text(heroes, "Title", place::Box(14, 6, 240, 36), "", text_size::Normal, Align::Left).Outlined(),
      &Lang::SelectHero);
  for (int heroType = 0; heroType < 3; heroType++) {
    const float x = -10 - 46 * static_cast<float>(2 - heroType);
    deck.classButtons[heroType] = &kit::IconButton(heroes, fmt::format("Class{}", heroType),
                                                   place::At(place::TopRight, {x, -5}, {42, 38}),
                                                   PictureOfHeroType(heroType), kit::ButtonColour::Quiet);
    deck.classButtons[heroType]->isTab = true;
  }
  CardListLayout namedLayout = kLayout;
  namedLayout.card.y += kNameLineHeight;
  deck.heroes =
      &BuildCardList(heroes, "HeroList", place::Fill(8, 8, 8, kHeaderHeight), std::move(tabs), namedLayout);
  deck.heroes->makeCard = [](Object& cell) { BuildNamedCard(cell); };
  for (int rareness = 0; rareness < 4; rareness++)
    kit::LabelOf(*deck.heroes->tabs[rareness + 1].button)->SetColour(ColourOfRareness(rareness));

  Object& towers = addListFrame("Towers");
  Translated(
      kit::Text(towers, "Title", place::Box(14, 6, 380, 36), "", text_size::Normal, Align::Left).Outlined(),
      TextRef{"FreeTowerPlace"});
  deck.towers = &BuildCardList(towers, "TowerList", place::Fill(8, 8, 8, kHeaderHeight), {},
                               {.columns = 3, .card = {125, 120}, .gap = {5, 6}});
  deck.towers->makeCard = [](Object& cell) { BuildNamedCard(cell, 2); };  // two lines for the name
  deck.heroListFrame = &heroes;
  deck.towerListFrame = &towers;
}

void BuildDetails(Object& root, DeckPanel& deck) {
  const engine::Placement detailPlacement = place::At(place::TopRight, {-kEdge, -74}, kDetailSize);
  LevelUps& levelUps = LevelUps::Instance();
  const auto hero = BuildHeroDetail(root, detailPlacement);
  deck.heroDetail = &hero.detail;
  deck.closeHeroButton = &hero.close;
  levelUps.HeroLevelup10Btn = hero.tenLevelButton;
  const auto tower = BuildTowerDetail(root, detailPlacement);
  deck.towerDetail = &tower.detail;
  deck.closeTowerButton = &tower.close;
  const auto soul = BuildSoulDetail(root, detailPlacement);
  deck.soulDetail = &soul.detail;
  deck.closeSoulButton = &soul.close;
  soul.detail.GolemFusionEff = FieldUnits::Instance().LevelUpEffect;
  levelUps.SoulLevelup10Btn = soul.tenLevelButton;
  deck.soldierStats = &BuildSoldierTable(root, place::At(place::TopRight, {-kEdge, -74}, kSoldierTableSize));
}

// The buttons above the slots: choice of the deck, help, reset and close.
void BuildDeckBar(Object& root, DeckPanel& deck) {
  const auto placeAbove = [](float x, float width) {
    return engine::Placement{
        place::Bottom, place::Bottom, /*pivot=*/place::Bottom, {x, kStripTop}, {width, 48}};
  };
  Decks::Instance().deckDropDown = kit::Choice(root, "Decks", placeAbove(-114, 72), {"A", "B", "C"});
  Button& help =
      kit::TextButton(root, "Help", placeAbove(-176, 40), "?", kit::ButtonColour::Plain, text_size::Large);
  BuildTooltip(*help.object,
               {place::TopLeft, place::TopLeft, /*pivot=*/place::BottomLeft, {0, 8}, {390, 120}},
               &Lang::DeckToolTip);
  auto& reset = root.Add<ResetPlacement>();
  Translated(kit::TextButton(root, "ResetHeroes", placeAbove(3, 150), "", kit::ButtonColour::Plain,
                             text_size::Small),
             &Lang::ResetHeroTitle)
      .AddListener([&reset] { reset.AskReset(); });
  deck.closeBtn = &Translated(
      kit::TextButton(root, "CloseDeck", placeAbove(140, 112), "", kit::ButtonColour::Stop), &Lang::Close);
}

void BuildDeck(Object& canvas) {
  Object& root = kit::Group(canvas, "Deck", place::Fill());
  auto& deck = root.Add<DeckPanel>();
  BuildSlots(root, deck);
  BuildLists(root, deck);
  BuildDetails(root, deck);
  BuildDeckBar(root, deck);
  root.SetActive(false);
}

// ---- Formations

// A map of the formation with the castle's wall at the bottom. Heroes are gold, souls blue, soldiers grey.
void DrawFormation(Object& map, const Formation::UnitPositions& positions) {
  constexpr float kScale = 5.2f, kNearestZ = 2.5f;
  const auto addDot = [&](const glm::vec3& position, float size, Colour colour) {
    const engine::Placement placement{place::Bottom,
                                      place::Bottom,
                                      place::Middle,
                                      {position.x * kScale, (position.z - kNearestZ) * kScale},
                                      {size, size}};
    kit::Group(map, "Dot", placement)
        .Add<Image>(BoxStyle{colour, colour.Darker(0.2f), size / 2})
        .Untouchable();
  };
  const Colour stone(0x9a90ae);
  kit::Group(map, "Wall", place::At(place::Bottom, {0, 0}, {124, 5}))
      .Add<Image>(BoxStyle{stone, stone.Darker(0.2f), 2})
      .Untouchable();
  for (const auto& row : positions.soldiers)
    for (const glm::vec3& position : row) addDot(position, 8, Colour(0xcdd4dc));
  for (const glm::vec3& position : positions.souls) addDot(position, 15, Colour(0x6fb7e8));
  for (int slot = kFirstFieldSlot; slot < kHeroSlots; slot++)
    addDot(positions.heroes[slot], 13, Colour(0xf4c34f));
}

// The panel on which the player chooses the battle formation.
void BuildLineUp(Object& canvas) {
  constexpr glm::vec2 kMapSize{190, 144};
  constexpr std::array kNames{TextRef{"FormationLine"}, TextRef{"FormationWedge"}, TextRef{"FormationHorns"},
                              TextRef{"FormationShield"}};
  const kit::PanelParts parts = kit::Panel(canvas, "LineUp", {456, 400}, " ");  // placeholder for the title
  // Without the usual dark background: the player sees the troops move, and can start the battle at once.
  parts.root->Get<Image>()->Untouchable().SetBox({});
  Widget::Of(*parts.body).SetPlacement(place::At(place::Right, {-30, 30}, {456, 400}));
  AddVisibilityRule({parts.root, in_view::OnDemand});  // hidden when the view changes
  auto& lineUp = parts.root->Add<LineUp>();
  lineUp.Title = parts.title;
  lineUp.closeBtn = parts.close;
  for (int i = 0; i < 4; i++) {
    const glm::vec2 position(28 + static_cast<float>(i % 2) * (kMapSize.x + 20),
                             62 + static_cast<float>(i / 2) * (kMapSize.y + 16));
    Button& button = kit::TextButton(*parts.body, fmt::format("Formation{}", i),
                                     place::Box(position.x, position.y, kMapSize.x, kMapSize.y), "",
                                     kit::ButtonColour::Quiet);
    Object& map = kit::Group(*button.object, "Map", place::Fill(6, /*bottom=*/34, 6, 8));
    Label& name = kit::Text(*button.object, "Name", {{0, 0}, {1, 0}, {0.5f, 0}, {0, 5}, {-16, 26}}, "");
    Translated(name.Outlined(), kNames[i]);
    LineUp::Choice& choice = lineUp.choices[i];
    choice.button = &button;
    choice.frame = &kit::Group(*button.object, "InUse", place::Fill());
    choice.frame->Add<Image>(BoxStyle{Colour(0, 0), Colour(0, 0), 10, 3, kit::palette::Gold}).Untouchable();
    choice.checkMark = kit::Icon(*button.object, "Done", place::At(place::TopRight, {-6, -6}, {26, 26}),
                                 "check-mark", kit::palette::Good)
                           .object;
    DrawFormation(map, Formations::Instance().formations[i].atCastle);
  }
}

}  // namespace

void BuildDeckPanels(Object& canvas) {
  BuildDeck(canvas);
  BuildLineUp(canvas);
}

}  // namespace drask
