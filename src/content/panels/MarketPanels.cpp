// The market, and the panel that shows what the player has received.
#include "content/panels/Captions.h"
#include "content/panels/CardKit.h"
#include "content/panels/Panels.h"
#include "game/boxes/BoxManager.h"
#include "game/market/MarketPanel.h"
#include "game/market/ReceivedRewardsPanel.h"
#include "game/text/Lang.h"
#include "game/ui/AccDisplayer.h"
#include "game/ui/EdgeButtons.h"
#include "game/ui/PlaySpeed.h"
#include "game/ui/PriceIndicator.h"

namespace drask {

using namespace engine;

namespace {

constexpr glm::vec2 kOfferTileSize{286, 186};

void BuildOfferTile(Object& cell) {
  auto& tile = cell.Add<OfferTile>();
  cell.Add<Image>(BoxStyle{Colour(0x5a4d78), Colour(0x4a3f66), 12, 1.5f, Colour(0x7d6ca3)}).Untouchable();
  tile.name = &kit::Text(cell, "Name", place::Box(12, 6, 262, 30), "", text_size::Normal).Outlined();
  Object& sunkenBox = kit::SunkenBox(cell, place::Box(12, 40, 84, 84));
  tile.picture = &kit::Icon(sunkenBox, "Picture", place::Fill(10, 10, 10, 10), "present", kit::palette::Gold);
  tile.description =
      &kit::Text(cell, "About", place::Box(104, 42, 172, 84), "", text_size::Small, Align::Left)
           .ExpectSeveralLines();
  tile.buy = &kit::IconTextButton(cell, "Buy", place::Box(60, 134, 166, 44), "cut-diamond", "");
  tile.currency = tile.buy->object->FindChild("Icon")->Get<Image>();
  tile.price = kit::LabelOf(*tile.buy);
  GreyUnlessPayable(*tile.buy, [&tile] { return tile.shownPrice; });
  tile.soldOut =
      kit::Icon(cell, "SoldOut", place::Box(123, 134, 40, 40), "check-mark", kit::palette::Good).object;
  Object& lockRow = kit::SunkenBox(cell, place::Box(40, 138, 206, 36));
  tile.waitIcon =
      &kit::Icon(lockRow, "Sign", place::At(place::Left, {12, 0}, {20, 20}), "padlock", kit::palette::Muted);
  tile.waitText = &kit::Text(lockRow, "Until", place::Fill(38, 2, 12, 2), "", text_size::Small, Align::Middle,
                             kit::palette::Muted);
}

void BuildCurrencyPlates(Object& body, MarketPanel& market) {
  struct Row {
    Picture picture;
    Colour colour;
  };
  const Row rows[] = {{"crystal-shine", Colour(0x8fd4f5)},
                      {"cut-diamond", Colour(0xff8fc4)},
                      {"rune-stone", Colour(0xd79bff)},
                      {"card-joker", Colour(0xf4c34f)}};
  for (size_t i = 0; i < std::size(rows); ++i) {
    Object& plate = kit::SunkenBox(body, place::Box(20 + static_cast<float>(i) * 150, 612, 142, 38));
    kit::Icon(plate, "Icon", place::At(place::Left, {8, 0}, {26, 26}), rows[i].picture, rows[i].colour);
    market.balances[i] =
        &kit::Text(plate, "Amount", place::Fill(40, 2, 10, 2), "", text_size::Normal, Align::Right);
  }
}

// The labels at the lower right: the time left for the faster play speeds, and whether the player has already
// taken today's free product.
void BuildNotes(Object& body, MarketPanel& market) {
  Object& note = kit::Group(body, "GameSpeedDays", place::Box(624, 608, 190, 46));
  auto& timeLeft = note.Add<AccDisplayer>();
  timeLeft.label = Translated(kit::Text(note, "Label", place::Box(0, 0, 190, 22), "", text_size::Small,
                                        Align::Middle, kit::palette::Muted),
                              &Lang::Accelerator);
  timeLeft.timeText = kit::Text(note, "Left", place::Box(0, 20, 190, 26), "", text_size::Normal);
  PlaySpeed::Instance().accDisplayer = timeLeft;
  market.freeProductNote = &kit::Text(body, "Gift", place::Box(820, 608, 380, 46), "", text_size::Small,
                                      Align::Right, kit::palette::Gold)
                                .ExpectSeveralLines();
}

}  // namespace

void BuildMarketPanel(Object& canvas) {
  const kit::PanelParts parts = kit::Panel(canvas, "Market", {1220, 664}, " ");  // placeholder for the title
  auto& market = parts.root->Add<MarketPanel>();
  market.closeBtn = parts.close;
  Translated(*parts.title, &Lang::Store);
  Object& body = *parts.body;

  const TranslatedText::Text captions[] = {
      &Lang::DiscountPackage, &Lang::MarketDiaMithrilTitle,
      [](const Lang& lang) { return lang.MythicStone() + " & " + lang.JokerCard(); }, &Lang::BundleBox};
  for (int tab = 0; tab < kMarketTabs; ++tab) {
    Button& button = kit::TextButton(body, fmt::format("MarketTab{}", tab),
                                     place::Box(20 + static_cast<float>(tab) * 296, 60, 290, 44), "",
                                     kit::ButtonColour::Quiet);
    button.isTab = true;
    market.PackageBtns[tab] = &Translated(button, captions[tab]);
  }
  Object& sunkenBox = kit::SunkenBox(body, place::Box(20, 108, 1180, 496));
  ScrollView& scroll = kit::Scroll(sunkenBox, "Offers", place::Fill(4, 4, 4, 4));
  market.tiles = &scroll.object->Add<ListView>(
      ListView::Grid{.cell = kOfferTileSize, .gap = {6, 8}, .cellsPerLine = 4, .margin = 4});
  market.makeTile = BuildOfferTile;
  BuildCurrencyPlates(body, market);
  BuildNotes(body, market);
  AddEdgeButton({.name = "MarketEntry",
                 .picture = "shop",
                 .caption = &Lang::Store,
                 .neededFeature = Feature::Market,
                 .open = [] { PanelOf<MarketPanel>()->OpenAtFreeOffer(); },
                 .hasNews = [] { return PanelOf<MarketPanel>()->HasFreeOffer(); }});
}

void BuildReceivedRewardsPanel(Object& canvas) {
  const kit::PanelParts parts = kit::Panel(canvas, "Gains", {700, 440}, " ");  // placeholder for the title
  auto& panel = parts.root->Add<ReceivedRewardsPanel>();
  panel.closeBtn = parts.close;
  panel.title = parts.title;
  Widget::Of(*parts.title->object->Parent()).SetSize({604, 54});  // room for a number and a long name
  for (size_t i = 0; i < panel.slots.size(); ++i) {
    Object& slot =
        kit::Group(*parts.body, fmt::format("Gain{}", i), place::At(place::Middle, {0, 0}, {122, 142}));
    Object& cell = kit::Group(slot, "Card", place::At(place::Top, {0, 0}, {94, 100}));
    panel.slots[i] = {
        &slot, &BuildCard(cell),
        &kit::Text(slot, "Name", place::At(place::Bottom, {0, 0}, {122, 40}), "", text_size::Small)
             .ExpectSeveralLines(),
        BuildItemOptionIcons(slot, {14, 146})};
    panel.slots[i].card->button->SetEnabled(false);
  }
  panel.ok = &Translated(kit::TextButton(*parts.body, "GainsOk", place::At(place::Bottom, {0, 20}, {200, 60}),
                                         "", kit::ButtonColour::Go, 24),
                         &Lang::OK);
}

}  // namespace drask
