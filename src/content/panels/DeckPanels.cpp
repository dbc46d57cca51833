// The strip of slots on which the player lines up the castle's deck, the sheet beside it, and the choice of
// the battle formation. The castle stays in sight: it is where the changes show.
#include "content/figures/BuildFigure.h"
#include "content/figures/Looks.h"
#include "content/panels/Captions.h"
#include "content/panels/Panels.h"
#include "content/units/UnitTemplates.h"
#include "game/core/Decks.h"
#include "game/roster/DeckPanel.h"
#include "game/roster/Formations.h"
#include "game/roster/LevelUps.h"
#include "game/roster/LineUp.h"
#include "game/roster/ResetPlacement.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kEdge = 12;
constexpr glm::vec2 kCard{74, 84};
constexpr BoxStyle kCardBox{Colour(0x5a4d78), Colour(0x3b3156), 10, 3, Colour(0x7d6ca3), 3};

UnitCard& BuildCard(Object& cell) {
  auto& card = cell.Add<UnitCard>();
  card.frame = &cell.Add<Image>(kCardBox);
  card.button = &cell.Add<Button>();
  card.portrait = &kit::Icon(cell, "Portrait", place::Fill(4, 4, 4, 4), "swordman").Portrait();
  card.level = &kit::Text(cell, "Level", {{0, 0}, {1, 0}, {0.5f, 0}, {0, 4}, {-10, 20}}, "", text_size::Small)
                    .Outlined();
  const engine::Placement middle = place::At(place::Middle, {0, 0}, {34, 34});
  card.free = kit::Icon(cell, "Free", middle, "health-normal", kit::hue::Good).object;
  card.lock = kit::Icon(cell, "Lock", middle, "padlock", kit::hue::Muted).object;
  card.placed =
      kit::Icon(cell, "Placed", place::At(place::TopRight, {-5, -5}, {20, 20}), "check-mark", kit::hue::Good)
          .object;
  card.placed->SetActive(false);
  card.free->SetActive(false);
  card.lock->SetActive(false);
  return card;
}

void BuildSlots(Object& root, DeckPanel& deck) {
  constexpr float kGap = 5, kBetweenGroups = 14;
  struct Group {
    int first;
    Picture picture;
  };
  const Group groups[] = {
      {0, "castle"}, {kFieldSlot, "swordman"}, {kHeroSlots, "white-tower"}, {kDeckSlots, "rock-golem"}};
  const float width = kRosterSlots * (kCard.x + kGap) + std::size(groups) * kBetweenGroups;
  Object& strip = kit::Card(root, place::At(place::Bottom, {0, kEdge}, {width, kCard.y + 20}));
  strip.name = "DeckSlots";
  float x = 0;
  for (int slot = 0; slot < kRosterSlots; slot++) {
    const Group* group = std::ranges::find(groups, slot, &Group::first);
    if (group != std::end(groups)) {
      x += kBetweenGroups;
      const engine::Placement above{
          place::Bottom, place::Bottom, place::BottomLeft, {x - width / 2, kEdge + kCard.y + 26}, {46, 36}};
      Object& tab = kit::Group(root, "Kind", above);
      tab.Add<Image>(kPlate).Untouchable();
      kit::Icon(tab, "Icon", place::Fill(8, 3, 8, 3), group->picture, kit::hue::Cream);
    }
    Object& cell = kit::Group(strip, fmt::format("Slot{}", slot), place::Box(x, 10, kCard.x, kCard.y));
    deck.slots[slot] = &BuildCard(cell);
    x += kCard.x + kGap;
  }
}

DespawnUpgradeBtn& BuildTenfold(Object& sheet, const char* name, const engine::Placement& where) {
  Button& button = kit::PriceButton(sheet, name, where, "upgrade", "0", kit::Tone::Go);
  kit::Text(*button.object, "Ten", place::At(place::TopRight, {4, 8}, {40, 20}), "x10", text_size::Small)
      .Outlined();
  auto& tenfold = button.object->Add<DespawnUpgradeBtn>();
  tenfold.price = kit::LabelOf(button);
  button.object->SetActive(false);
  return tenfold;
}

void BuildSheet(Object& root, DeckPanel& deck) {
  Object& sheet = kit::Card(root, place::At(place::TopRight, {-kEdge, -76}, {356, 462}));
  deck.sheet = &sheet;
  deck.name =
      &kit::Text(sheet, "Name", place::Box(16, 10, 228, 34), "", text_size::Large, Align::Left).Outlined();
  deck.level = &kit::Text(sheet, "Level", place::Box(244, 12, 96, 30), "", text_size::Normal, Align::Right,
                          kit::hue::Gold);
  deck.stats =
      &kit::Text(sheet, "Stats", place::Box(16, 46, 324, 90), "", text_size::Small, Align::Left).Wrapped();
  deck.hint = &kit::Text(sheet, "Hint", place::Box(16, 46, 324, 80), "", text_size::Large).Outlined();

  Object& well = kit::Well(sheet, place::Box(12, 142, 332, 196));
  ScrollView& scroll = kit::Scroll(well, "Candidates", place::Fill(4, 4, 4, 4));
  deck.candidates =
      &scroll.object->Add<ListView>(ListView::Grid{.cell = kCard, .gap = {5, 6}, .columns = 4, .margin = 5});
  deck.makeCard = [](Object& cell) { BuildCard(cell); };

  deck.levelUp = &kit::PriceButton(sheet, "LevelUp", place::Box(12, 346, 160, 52), "crystal-shine", "0");
  deck.price = kit::LabelOf(*deck.levelUp);
  deck.arrange = &kit::TextButton(sheet, "Arrange", place::Box(184, 346, 160, 52), "", kit::Tone::Go, 24);
  deck.arrangeText = kit::LabelOf(*deck.arrange);
  LevelUps& levelUps = LevelUps::Instance();
  deck.priority = &kit::PriceButton(sheet, "Priority", place::Box(184, 406, 160, 46), "archery-target", "",
                                    kit::Tone::Plain);
  deck.priorityText = kit::LabelOf(*deck.priority);
  const engine::Placement below = place::Box(12, 406, 160, 46);
  levelUps.HeroLevelup10Btn = BuildTenfold(sheet, "TenHeroLevels", below);
  levelUps.SoulLevelup10Btn = BuildTenfold(sheet, "TenSoulLevels", below);
  sheet.SetActive(false);
}

// The three decks, a fresh start, and the way back.
void BuildDeckBar(Object& root, DeckPanel& deck) {
  const auto above = [](float x, float width) {
    return engine::Placement{
        place::Bottom, place::Bottom, place::BottomRight, {x, kEdge + kCard.y + 30}, {width, 44}};
  };
  Decks::Instance().deckDropDown = kit::Choice(root, "Decks", above(200, 84), {"1", "2", "3"});
  auto& reset = root.Add<ResetPlacement>();
  Translated(kit::TextButton(root, "ResetHeroes", above(546, 186), "", kit::Tone::Stop),
             &Lang::ResetHeroTitle)
      .AddListener([&reset] { reset.AskReset(); });
  deck.closeBtn = &kit::TextButton(root, "CloseDeck", above(616, 60), "\u00d7", kit::Tone::Stop, 38);
}

void BuildDeck(Object& canvas, UIManager& ui) {
  Object& root = kit::Group(canvas, "Deck", place::Fill());
  auto& deck = root.Add<DeckPanel>();
  ui.ArrangementPanel = root;
  BuildSlots(root, deck);
  BuildDeckBar(root, deck);
  BuildSheet(root, deck);
  ui.HeroDetailPanel = deck.sheet;
  for (size_t hero = 0; hero < content::HeroLooks().size(); hero++)
    ui.thumnail[hero] = content::FigurePortrait(content::HeroLooks()[hero]);
  for (int tower = 0; tower < kTowerKinds; tower++) deck.towerThumnail[tower] = content::TowerPortrait(tower);
  for (int soul = 0; soul < kSouls; soul++) deck.soulThumnail[soul] = content::SoulPortrait(soul);
  root.SetActive(false);
}

// ---- Formations

// The field from above, the castle below: gold for heroes, blue for souls, and the soldiers' three rows.
void DrawFormation(Object& map, const Formation::Side& side) {
  constexpr float kScale = 5.2f, kNearest = 7;
  const auto dot = [&](const glm::vec3& at, float size, Colour colour) {
    const engine::Placement where{place::Bottom,
                                  place::Bottom,
                                  place::Middle,
                                  {at.x * kScale, (at.z - kNearest) * kScale},
                                  {size, size}};
    kit::Group(map, "Dot", where).Add<Image>(BoxStyle{colour, colour.Darker(0.2f), size / 2}).Untouchable();
  };
  for (const auto& row : side.soldiers)
    for (const glm::vec3& place : row) dot(place, 8, Colour(0xcdd4dc));
  for (const glm::vec3& place : side.souls) dot(place, 15, Colour(0x6fb7e8));
  for (int slot = kFieldSlot; slot < kHeroSlots; slot++) dot(side.heroes[slot], 13, Colour(0xf4c34f));
}

void BuildLineUp(Object& canvas, UIManager& ui) {
  constexpr glm::vec2 kMap{190, 128};
  const kit::PanelParts parts = kit::Panel(canvas, "LineUp", {456, 400}, " ");
  parts.root->Get<Image>()->SetBox({});  // the troops are seen taking their places
  Widget::Of(*parts.body).SetPlace(place::At(place::Right, {-30, 30}, {456, 400}));
  ui.LineUpPanel = parts.root;
  auto& lineUp = parts.root->Add<LineUp>();
  lineUp.Title = parts.title;
  lineUp.closeBtn = parts.close;
  for (int i = 0; i < 4; i++) {
    const glm::vec2 at(28 + static_cast<float>(i % 2) * (kMap.x + 20),
                       62 + static_cast<float>(i / 2) * (kMap.y + 32));
    Button& button = kit::TextButton(*parts.body, fmt::format("Formation{}", i),
                                     place::Box(at.x, at.y, kMap.x, kMap.y + 16), "", kit::Tone::Quiet);
    Object& map = kit::Group(*button.object, "Map", place::Fill(6, 8, 6, 8));
    LineUp::Choice& choice = lineUp.choices[i];
    choice.button = &button;
    choice.picture = &kit::Group(*button.object, "InUse", place::Fill());
    choice.picture->Add<Image>(BoxStyle{Colour(0, 0), Colour(0, 0), 10, 3, kit::hue::Gold}).Untouchable();
    choice.done = kit::Icon(*button.object, "Done", place::At(place::TopRight, {-6, -6}, {26, 26}),
                            "check-mark", kit::hue::Good)
                      .object;
    DrawFormation(map, Formations::Instance().formations[i].home);
  }
}

}  // namespace

void BuildDeckPanels(Object& canvas, UIManager& ui) {
  BuildDeck(canvas, ui);
  BuildLineUp(canvas, ui);
}

}  // namespace drask
