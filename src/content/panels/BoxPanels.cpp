// The interface for opening boxes: offers, cards and texts. The boxes themselves are 3D models behind it.
#include "content/panels/Captions.h"
#include "content/panels/CardKit.h"
#include "content/panels/CurrencyPlates.h"
#include "content/panels/HudPlate.h"
#include "content/panels/Panels.h"
#include "engine/ui/Pulse.h"
#include "game/boxes/BoxKinds.h"
#include "game/boxes/BoxPanel.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/ui/BalanceText.h"
#include "game/ui/EdgeButtons.h"
#include "game/ui/PriceIndicator.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kBetweenBoxes = 250;  // as far apart as the 3D boxes appear on the screen
constexpr glm::vec2 kBigCard{156, 204};
constexpr glm::vec2 kSmallCard{64, 72};

BoxPanel::Offer BuildOffer(Object& choicePage, int kind) {
  const float x = static_cast<float>(kind - 2) * kBetweenBoxes;
  BoxPanel::Offer offer;
  Object& background = kit::RaisedBox(choicePage, place::At(place::Bottom, {x, 18}, {236, 166}));
  offer.name = &kit::Text(background, "Name", place::Box(10, 8, 216, 30), "", text_size::Normal).Outlined();
  offer.count = &kit::Text(background, "Count", place::Box(10, 38, 216, 32), "", text_size::Large,
                           Align::Middle, kit::palette::Gold)
                     .Outlined();
  const Placement buttonPlacement = place::Box(12, 76, 138, 76);
  offer.open = &Translated(kit::TextButton(background, fmt::format("OpenBox{}", kind), buttonPlacement, "",
                                           kit::ButtonColour::Go, 24),
                           &Lang::Open);
  offer.buy =
      &kit::IconTextButton(background, fmt::format("BuyBox{}", kind), buttonPlacement, "cut-diamond", "");
  GreyUnlessPayable(*offer.buy, [kind] { return Price{Currency::Gem, kBoxes[kind].gems}; });
  offer.openTen =
      &kit::TextButton(background, fmt::format("OpenTen{}", kind), place::Box(158, 76, 66, 76), "x10");
  GreyUnlessAllowed(*offer.openTen,
                    [kind] { return BoxManager::Instance()->NumOf(kind) >= BoxPanel::kBoxesAtOnce; });

  Object& odds = kit::SunkenBox(choicePage, place::At(place::Bottom, {x, 192}, {236, 142}));
  offer.odds = &kit::Text(odds, "Odds", place::Fill(12, 8, 12, 8), "", text_size::Small, Align::Left)
                    .ExpectSeveralLines();
  odds.SetActive(false);
  return offer;
}

BoxCard& BuildBoxCard(Object& row, int index) {
  // The pivot is in the middle, because the card turns around it.
  const Placement placement{place::Left,
                            place::Left,
                            place::Middle,
                            {(static_cast<float>(index) + 0.5f) * (kBigCard.x + 10), 0},
                            kBigCard};
  Object& container = kit::Group(row, fmt::format("BoxCard{}", index), placement);
  auto& card = container.Add<BoxCard>();
  container.Add<Image>();
  card.button = &container.Add<Button>();
  card.back = &kit::Group(container, "Back", place::Fill());
  card.backFrame = &card.back
                        ->Add<Image>(BoxStyle{Colour(0x54366f), Colour(0x2f1f4c), /*corner=*/14, /*border=*/5,
                                              kDefaultBorderColour, /*shadow=*/6})
                        .Untouchable();
  // The icon is always half as wide as the card, so that both get narrower while the card turns.
  card.backIcon = &kit::Icon(*card.back, "Sign",
                             {{0.25f, 0.5f}, {0.75f, 0.5f}, place::Middle, {0, 0}, {0, 84}}, "round-star");
  card.front = &kit::Group(container, "Front", place::Fill());
  Object& face = kit::Group(*card.front, "Face", place::Fill(0, 0, 0, 0));
  card.face = &BuildCard(face);
  card.face->button->SetEnabled(false);
  face.Get<Image>()->Untouchable();
  // For a hero's picture, and for an item's above its options.
  card.picturePlacements = {place::Fill(14, /*bottom=*/50, 14, 14), place::Fill(14, /*bottom=*/110, 14, 10)};
  card.options = BuildItemOptionIcons(*card.front, {34, 98});
  // {anchorMin, anchorMax, pivot, position, size}: a little narrower than the card.
  Widget::Of(*card.face->text->object).SetPlacement({{0, 0}, {1, 0}, {0.5f, 0}, {0, 32}, {-10, 30}});
  card.face->text->SetSize(text_size::Large);
  Widget::Of(*card.face->mark->object).SetPlacement(place::At(place::TopRight, {-8, -8}, {34, 34}));
  card.name = &kit::Text(*card.front, "Name", {{0, 0}, {1, 0}, {0.5f, 0}, {0, 6}, {-14, 26}}, "").Outlined();
  return card;
}

// A row of cards for each of ten boxes, in two columns.
void BuildRows(Object& list, BoxPanel& panel) {
  constexpr int kRowsPerColumn = 5;
  for (int i = 0; i < BoxPanel::kBoxesAtOnce; ++i) {
    const float x = i < kRowsPerColumn ? 20 : 330,
                y = 16 + static_cast<float>(i % kRowsPerColumn) * (kSmallCard.y + 12);
    Object& row = kit::SunkenBox(list, place::Box(x, y, 296, kSmallCard.y + 8));
    BoxPanel::Row& boxRow = panel.rows.emplace_back();
    for (size_t c = 0; c < boxRow.cards.size(); ++c) {
      Object& cell =
          kit::Group(row, "Card", place::Box(8 + static_cast<float>(c) * 72, 4, kSmallCard.x, kSmallCard.y));
      boxRow.cards[c] = &BuildCard(cell);
      for (size_t k = 0; k < boxRow.options[c].size(); ++k)
        boxRow.options[c][k].picture = &kit::Icon(
            cell, "Option", place::At(place::BottomLeft, {6 + 18 * static_cast<float>(k), 4}, {16, 16}),
            "crossed-swords", kit::palette::Gold);
    }
  }
}

}  // namespace

void BuildBoxPanel(Object& canvas) {
  Object& root = kit::Group(canvas, "Boxes", place::Fill());
  root.SetActive(false);
  auto& panel = root.Add<BoxPanel>();

  panel.choicePage = &kit::Group(root, "Choice", place::Fill());
  for (int kind = 0; kind < kBoxKinds; ++kind) panel.offers[kind] = BuildOffer(*panel.choicePage, kind);
  panel.oddsBtn =
      &Translated(kit::TextButton(*panel.choicePage, "Odds", place::At(place::TopLeft, {24, -20}, {190, 46}),
                                  "", kit::ButtonColour::Quiet),
                  &Lang::ProbInfo);
  Translated(kit::Text(*panel.choicePage, "Saved", place::At(place::Top, {0, -30}, {780, 26}), "",
                       text_size::Small, Align::Middle, kit::palette::Muted)
                 .Outlined(),
             &Lang::BoxOpenSaveAlert);
  BuildCurrencyPlate(*panel.choicePage, "Gems", place::At(place::TopRight, {-92, -26}, {142, 44}),
                     Currency::Gem)
      .object->Add<BalanceText>(Currency::Gem);
  panel.closeBtn = &kit::TextButton(root, "CloseBoxes", place::At(place::TopRight, {-24, -20}, {56, 56}),
                                    "\u00d7", kit::ButtonColour::Stop, 44);

  // For a single opened box, and beside the list of ten.
  panel.captionPlacements = {place::At(place::Right, {-24, 110}, {400, 186}),
                             place::At(place::BottomLeft, {100, 18}, {400, 186})};
  panel.itemPicturePlacements = {place::At(place::Left, {190, 66}, {230, 230}),
                                 place::At(place::Left, {30, 66}, {190, 190})};
  panel.caption = &kit::Group(root, "Caption", panel.captionPlacements[0]);
  panel.caption->Add<Image>(kPlate).Untouchable();
  panel.captionTitle =
      &kit::Text(*panel.caption, "Title", place::Box(12, 8, 376, 54), "", text_size::Title).Outlined(2.5f);
  panel.captionText = &kit::Text(*panel.caption, "Text", place::Box(12, 74, 376, 104), "", text_size::Normal)
                           .Aligned(Align::Middle, Align::Top)
                           .Outlined()
                           .ExpectSeveralLines();
  panel.cardBar = &kit::Bar(*panel.caption, "Cards", place::Box(70, 122, 260, 32), Colour(0x4f9cf0));
  panel.cardCount =
      &kit::Text(*panel.cardBar->object, "Count", place::Fill(), "", text_size::Normal).Outlined();
  panel.itemPicture = &kit::Icon(root, "ItemSign", panel.itemPicturePlacements[0], "knapsack").Embossed();
  panel.itemPicture->object->Add<Pulse>();
  panel.cardRow =
      &kit::Group(root, "Cards", place::At(place::BottomLeft, {24, 18}, {4 * (kBigCard.x + 10), kBigCard.y}));
  panel.list = &kit::RaisedBox(root, place::At(place::TopRight, {-24, -60}, {646, 446}));
  BuildRows(*panel.list, panel);

  panel.skipStepBtn = &kit::Group(root, "Hurry", place::Fill()).Add<Button>();
  panel.skipStepBtn->object->Add<Image>();
  for (size_t i = 0; i < panel.cards.size(); ++i)
    panel.cards[i] = &BuildBoxCard(*panel.cardRow, static_cast<int>(i));
  // Not at the place where the next buttons appear: a double click would press one of them, too.
  panel.turnAllBtn =
      &Translated(kit::TextButton(root, "SkipCards", place::At(place::BottomRight, {-24, 186}, {180, 50}), "",
                                  kit::ButtonColour::Plain),
                  &Lang::Skip);
  panel.againBtn = &kit::TextButton(root, "OpenAgain", place::At(place::BottomRight, {-24, 96}, {380, 74}),
                                    "", kit::ButtonColour::Go, 24);
  panel.doneBtn =
      &Translated(kit::TextButton(root, "BoxDone", place::At(place::BottomRight, {-24, 18}, {380, 66}), "",
                                  kit::ButtonColour::Plain, 24),
                  &Lang::OK);
  AddEdgeButton({.name = "BoxEntry",
                 .picture = "open-treasure-chest",
                 .caption = TextRef{"Chests"},
                 .neededFeature = Feature::Boxes,
                 .open = [] { PanelOf<BoxPanel>()->Open(); },
                 .hasNews = [] { return BoxManager::Instance()->HasBoxAlert(); },
                 .view = EdgeButton::View::Town});
}

}  // namespace drask
