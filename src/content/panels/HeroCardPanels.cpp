// The panels of hero cards and of the fusion into mythic heroes, on the right. The hero's 3D model stands on
// the left, behind the interface.
#include "content/panels/Captions.h"
#include "content/panels/CardKit.h"
#include "content/panels/CurrencyPlates.h"
#include "content/panels/HudPlate.h"
#include "content/panels/Panels.h"
#include "content/panels/Tooltips.h"
#include "engine/ui/Layout.h"
#include "game/boxes/FusionPanel.h"
#include "game/boxes/HeroCardsPanel.h"
#include "game/market/Wares.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/ui/BalanceText.h"
#include "game/ui/EdgeButtons.h"
#include "game/ui/PriceIndicator.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kListPanelWidth = 780;

struct Frame {
  Object *root, *heroArea, *listPanel;  // `heroArea` describes the hero
  Button* close;
};

Frame BuildFrame(Object& canvas, const char* name) {
  Object& root = kit::Group(canvas, name, place::Fill());
  root.SetActive(false);
  Object& heroArea = kit::Group(root, "Side", place::At(place::Left, {10, 0}, {460, 700}));
  Object& listPanel = kit::Group(root, "Sheet", place::At(place::Right, {-14, 0}, {kListPanelWidth, 692}));
  listPanel.Add<Image>(BoxStyle{Colour(0x453a5e, 0.96f), Colour(0x2c2542, 0.96f), /*corner=*/18, /*border=*/3,
                                kit::palette::Frame, /*shadow=*/14});
  Button& close = kit::TextButton(root, "Back", place::At(place::TopRight, {-8, -6}, {52, 52}), "\u00d7",
                                  kit::ButtonColour::Stop, 44);
  return {&root, &heroArea, &listPanel, &close};
}

// The hero's name, kind and stars go into `heroArea`, his story and skills into `parent`, from `top` down.
HeroDescription& BuildHeroDescription(Object& heroArea, Object& parent, float top) {
  auto& description = heroArea.Add<HeroDescription>();
  Object& plate = kit::Group(heroArea, "Plate", place::Box(20, 8, 420, 122));
  plate.Add<Image>(kPlate).Untouchable();
  description.name =
      &kit::Text(heroArea, "HeroName", place::Box(10, 14, 440, 48), "", text_size::Title).Outlined(2.5f);
  description.subtitle =
      &kit::Text(heroArea, "Kind", place::Box(10, 62, 440, 28), "", text_size::Normal).Outlined();
  description.stars = &kit::Text(heroArea, "Stars", place::Box(10, 90, 440, 34), "", text_size::Large,
                                 Align::Middle, kit::palette::Gold)
                           .Outlined(2);
  description.story = &kit::Text(parent, "Story", place::Box(20, top, kListPanelWidth - 40, 58), "",
                                 text_size::Small, Align::Left, kit::palette::Muted)
                           .ExpectSeveralLines();
  constexpr float kSkillGap = 12;
  Object& group = kit::Group(parent, "Skills",
                             place::Box(20 - kSkillGap / 2, top + 62, kListPanelWidth - 40 + kSkillGap, 148));
  for (HeroDescription::SkillRow& skill : description.skills) {
    Object& row = kit::SunkenBox(group, {{0, 0}, {1, 1}, place::Middle, {0, 0}, {-kSkillGap, 0}});
    skill.row = &row;
    skill.picture = &kit::Icon(row, "Icon", place::Box(10, 8, 30, 30), "magic-swirl", kit::palette::Sky);
    skill.name = &kit::Text(row, "Name", place::Fill(48, /*bottom=*/108, 12, 6), "", text_size::Normal,
                            Align::Left, kit::palette::Gold);
    skill.text =
        &kit::Text(row, "Text", place::Fill(12, /*bottom=*/6, 12, 44), "", text_size::Small, Align::Left)
             .Aligned(Align::Left, Align::Top)
             .ExpectSeveralLines();
  }
  return description;
}

// A price, centred below a button's text. The amount has room for three digits: a panel with longer prices
// must resize it.
std::pair<Image*, Label*> BuildPriceBelow(Object& button, Picture currency) {
  Object& line = kit::Group(button, "Price", place::At(place::Bottom, {0, 5}, {370, 30}));
  line.Add<Layout>(Layout::Plan{.gap = 6});
  const auto centred = [](float width, float height) {
    return place::At(place::Middle, {0, 0}, {width, height});
  };
  return {&kit::Icon(line, "Currency", centred(26, 26), currency),
          &kit::Text(line, "Amount", centred(38, 30), "", text_size::Normal, Align::Left).Outlined()};
}

}  // namespace

void BuildHeroCardsPanel(Object& canvas) {
  const Frame frame = BuildFrame(canvas, "HeroCards");
  auto& panel = frame.root->Add<HeroCardsPanel>();
  panel.closeBtn = frame.close;
  std::vector<CardList::Tab> tabs;
  for (const TextRef text :
       {&Lang::All, &Lang::Normal, &Lang::Unique, &Lang::Legendary, &Lang::Mythic, &Lang::Have})
    tabs.push_back({.caption = text});
  panel.list = &BuildCardList(*frame.listPanel, "List", place::Box(20, 16, kListPanelWidth - 84, 440),
                              std::move(tabs), {.columns = 8, .card = {83, 90 + kNameLineHeight}});
  panel.list->makeCard = [](Object& cell) {
    BuildNamedCard(cell);
    // {anchorMin, anchorMax, pivot, position, size}: above the name, a little narrower than the card.
    Slider& bar = kit::Bar(cell, "Cards", {{0, 0}, {1, 0}, {0.5f, 0}, {0, 3 + kNameLineHeight}, {-12, 18}},
                           Colour(0x4f9cf0));
    bar.object->SetSiblingIndex(1);  // on the picture, behind the number
    cell.Add<HeroCardCell>().bar = &bar;
  };
  // Only the tabs have to leave room for the close button.
  Widget::Of(*panel.list->gridContainer).SetPlacement(place::Fill(0, 0, -44, kTabHeight));
  panel.description = &BuildHeroDescription(*frame.heroArea, *frame.listPanel, 466);

  Object& heroArea = *frame.heroArea;
  for (const Currency currency : {Currency::Mithril, Currency::Gem})  // what a summon and a star cost
    BuildCurrencyPlate(heroArea, "Balance", place::Box(20, currency == Currency::Gem ? 188 : 138, 168, 44),
                       currency)
        .object->Add<BalanceText>(currency);
  Object& action = kit::RaisedBox(heroArea, place::At(place::Bottom, {0, 10}, {420, 150}));
  panel.cardBar = &kit::Bar(action, "Cards", place::Box(16, 14, 196, 30), Colour(0x4f9cf0));
  panel.cardCount =
      &kit::Text(*panel.cardBar->object, "Count", place::Fill(), "", text_size::Normal).Outlined();
  panel.BuyJokerBtn =
      &kit::IconTextButton(action, "BuyJokers", place::Box(268, 10, 136, 38), "card-joker", "");
  panel.JokerAmount = kit::LabelOf(*panel.BuyJokerBtn);
  // Joker cards are one of the store's free products, of which the player can choose one a day.
  GreyUnlessAllowed(*panel.BuyJokerBtn,
                    [] { return AvailabilityOf(ProductOf(ProductId::JokerPack0)).IsAvailableNow(); });
  panel.UpgradeStarBtn =
      &kit::TextButton(action, "RaiseHero", place::Box(16, 58, 388, 76), "", kit::ButtonColour::Go, 26);
  Object& upgradeButton = *panel.UpgradeStarBtn->object;
  panel.CombineText = kit::LabelOf(*panel.UpgradeStarBtn);
  Widget::Of(*panel.CombineText->object).SetPlacement(place::Fill(10, /*bottom=*/34, 10, 4));
  std::tie(panel.currency, panel.CombineValue) = BuildPriceBelow(upgradeButton, "cut-diamond");
  panel.requiredTroopLevel =
      &kit::Text(upgradeButton, "Condition", place::At(place::Bottom, {0, 5}, {370, 30}), "",
                 text_size::Normal, Align::Middle, kit::palette::Bad)
           .Outlined();
  GreyUnlessPayable(*panel.UpgradeStarBtn, *panel.CombineValue, [&panel] {
    return panel.NextPrice();
  }).isAllowed = [&panel] { return !panel.NeedsStrongerSoldiers(); };
  Object& warning = kit::Group(heroArea, "NoPlace", place::At(place::Bottom, {0, 224}, {420, 46}));
  warning.Add<Image>(kPlate).Untouchable();
  panel.warning = &kit::Text(warning, "Text", place::Fill(12, 4, 12, 4), "", text_size::Small, Align::Middle,
                             Colour(0xffc27a))
                       .ExpectSeveralLines();
  panel.LackCardText = &kit::Text(action, "Lack", place::Box(16, 58, 388, 76), "", text_size::Large,
                                  Align::Middle, kit::palette::Muted)
                            .Outlined();
  panel.FusionPanelBtn = &Translated(
      kit::IconTextButton(heroArea, "GoToFusion", place::At(place::BottomLeft, {20, 170}, {190, 48}),
                          "rune-stone", "", kit::ButtonColour::Plain),
      &Lang::Fusion);
  panel.ArrangeBtn = &Translated(
      kit::IconTextButton(heroArea, "ArrangeHero", place::At(place::BottomRight, {-20, 170}, {200, 48}),
                          "visored-helm", "", kit::ButtonColour::Go),
      &Lang::Arrange);
  Button& help = kit::TextButton(heroArea, "Help", place::Box(238, 550, 44, 38), "?",
                                 kit::ButtonColour::Plain, text_size::Large);
  BuildTooltip(*help.object, {place::Top, place::Top, /*pivot=*/place::Bottom, {0, 8}, {420, 220}},
               [](const Lang& lang) {
                 return fmt::format("{}\n\n{}\n{}\n{}", lang.CombinationToolTip(), lang.SvnStarBuffDes01(),
                                    lang.SvnStarBuffDes02(), lang.SvnStarBuffDes03());
               });
  AddEdgeButton({.name = "HeroCardsEntry",
                 .picture = "card-pick",
                 .caption = &Lang::SummonHero,
                 .neededFeature = Feature::Heroes,
                 .open = [] { PanelOf<HeroCardsPanel>()->Open(); },
                 .hasNews = [] { return HeroCardsPanel::IsAnyHeroReady(); }});
}

void BuildHeroFusionPanel(Object& canvas) {
  const Frame frame = BuildFrame(canvas, "HeroFusion");
  auto& panel = frame.root->Add<FusionPanel>();
  panel.closeBtn = frame.close;
  panel.list = &BuildCardList(*frame.listPanel, "List", place::Box(20, 16, kListPanelWidth - 84, 208), {},
                              {.columns = 8, .card = {78, 92}});
  panel.list->makeCard = [](Object& cell) {
    const Card& card = BuildNamedCard(cell);  // there is no number, so the portrait is larger
    Widget::Of(*card.picture->object).SetPlacement(place::Fill(4, /*bottom=*/kNameLineHeight + 2, 4, 3));
    Widget::Of(*card.stars->object).SetPosition({0, kNameLineHeight + 4});
  };

  Object& recipe = kit::RaisedBox(*frame.listPanel, place::Box(20, 234, kListPanelWidth - 40, 222));
  for (size_t i = 0; i < panel.ingredients.size(); ++i) {
    const float x = 24 + static_cast<float>(i) * 138;
    Object& cell = kit::Group(recipe, fmt::format("Ingredient{}", i), place::Box(x + 14, 14, 98, 112));
    panel.ingredients[i].card = &BuildCard(cell);
    panel.ingredients[i].card->button->SetEnabled(false);
    panel.ingredients[i].name = &kit::Text(recipe, "Name", place::Box(x, 130, 126, 26), "", text_size::Small);
  }
  panel.FusionSlider = &kit::Bar(recipe, "Ready", place::Box(24, 168, 402, 24), Colour(0xb05cf0));
  Translated(kit::Text(recipe, "Tip", place::Box(446, 10, 280, 204), "", text_size::Small, Align::Left,
                       kit::palette::Muted)
                 .ExpectSeveralLines(),
             &Lang::MythicFusionTip);
  panel.description = &BuildHeroDescription(*frame.heroArea, *frame.listPanel, 466);

  Object& action = kit::RaisedBox(*frame.heroArea, place::At(place::Bottom, {0, 10}, {420, 150}));
  panel.GoMsMarket = &kit::IconTextButton(action, "BuyStones", place::Box(16, 10, 388, 40), "rune-stone", "");
  panel.MythicStoneAmount = kit::LabelOf(*panel.GoMsMarket);
  panel.FusionBtn =
      &kit::TextButton(action, "Fuse", place::Box(16, 58, 388, 76), "", kit::ButtonColour::Go, 26);
  Translated(*panel.FusionBtn, &Lang::Combine);
  Widget::Of(*kit::LabelOf(*panel.FusionBtn)->object).SetPlacement(place::Fill(10, /*bottom=*/34, 10, 4));
  Object& fuseButton = *panel.FusionBtn->object;
  panel.FusionPrice = BuildPriceBelow(fuseButton, "rune-stone").second;
  GreyUnlessPayable(*panel.FusionBtn, *panel.FusionPrice, [&panel] { return panel.HeroPrice(); }).isAllowed =
      [&panel] { return panel.IsReady(); };
  panel.HaveText = &Translated(kit::Text(action, "Have", place::Box(16, 58, 388, 76), "", text_size::Large,
                                         Align::Middle, kit::palette::Good)
                                   .Outlined(),
                               &Lang::Have);
}

}  // namespace drask
