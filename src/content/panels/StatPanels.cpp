// The player's 48 stats as cards on six pages, and the details of the chosen one.
#include "content/panels/Captions.h"
#include "content/panels/CardKit.h"
#include "content/panels/Panels.h"
#include "game/core/PlayerProgress.h"
#include "game/session/GameManager.h"
#include "game/stats/PlayerStats.h"
#include "game/stats/StatPanel.h"
#include "game/text/Lang.h"
#include "game/ui/EdgeButtons.h"
#include "game/ui/PriceIndicator.h"

namespace drask {

using namespace engine;

namespace {

constexpr glm::vec2 kPanelSize{1040, 560};

CardList& BuildPages(Object& body) {
  constexpr std::array<const char*, static_cast<size_t>(StatPage::Count)> kPictures{
      "swordman", "castle", "price-tag", "visored-helm", "orc-head", "knight-banner"};
  std::vector<CardList::Tab> tabs;
  for (size_t page = 0; page < kPictures.size(); ++page)
    tabs.push_back(
        {.caption = [] { return std::string(); },
         .itemFilter = [page](int idx) { return PlayerStats()[idx].page == static_cast<StatPage>(page); }});
  CardList& list = BuildCardList(body, "Stats", place::Box(20, 64, 620, 476), std::move(tabs),
                                 {.columns = 4, .card = {142, 126}, .gap = {8, 8}});
  // Each card has two pictures: the stat's subject, and what changes about it.
  list.makeCard = [](Object& cell) {
    const Card& card = BuildCard(cell);
    Widget::Of(*card.picture->object).SetPlacement(place::At(place::Left, {16, 8}, {66, 66}));
    Widget::Of(*card.badge->object).SetPlacement(place::At(place::Right, {-16, 8}, {38, 38}));
    card.text->SetSize(text_size::Normal);
    Widget::Of(*card.text->object).SetPlacement(place::At(place::Bottom, {0, 6}, {120, 26}));
  };
  for (size_t page = 0; page < kPictures.size(); ++page)
    kit::Icon(*list.tabs[page].button->object, "Icon", place::At(place::Middle, {0, 0}, {30, 30}),
              kPictures[page]);
  return list;
}

void BuildStatDetails(Object& body, StatPanel& panel) {
  Object& background = kit::RaisedBox(body, place::Box(656, 64, 364, 386));
  Object& frame = kit::SunkenBox(background, place::Box(20, 20, 92, 92));
  panel.picture = &kit::Icon(frame, "Picture", place::Fill(10, 10, 10, 10), "swordman");
  panel.badge = &kit::Icon(frame, "Badge", place::At(place::BottomRight, {6, -6}, {34, 34}), "upgrade");
  panel.level =
      &kit::Text(background, "Level", place::Box(130, 26, 214, 44), "", text_size::Title, Align::Left)
           .Outlined();
  panel.progress = &kit::Bar(background, "Progress", place::Box(130, 80, 214, 20), kit::palette::Good);
  panel.StatDescription =
      &kit::Text(background, "Description", place::Box(20, 128, 324, 160), "", text_size::Normal, Align::Left)
           .Aligned(Align::Left, Align::Top)
           .ExpectSeveralLines();
  panel.StatUpgradeBtn = &Translated(
      kit::TextButton(background, "StatUpgrade", place::Box(20, 306, 156, 62), "", kit::ButtonColour::Go),
      [](const Lang& lang) { return "+1 " + lang.Upgrade(); });
  panel.MaxStatUpgradeBtn =
      &Translated(kit::TextButton(background, "MaxStatUpgrade", place::Box(188, 306, 156, 62), "",
                                  kit::ButtonColour::Buy),
                  [](const Lang& lang) { return lang.Max() + " " + lang.Upgrade(); });
  const auto greyUnlessBuyable = [&panel](Button& button, bool buysAll) {
    GreyUnlessAllowed(
        button, [&panel, buysAll] { return StatLevels::Instance().CanUpgrade(panel.ChosenStat(), buysAll); });
  };
  greyUnlessBuyable(*panel.StatUpgradeBtn, /*buysAll=*/false);
  greyUnlessBuyable(*panel.MaxStatUpgradeBtn, /*buysAll=*/true);
}

void BuildPointsPlate(Object& body, StatPanel& panel) {
  Object& plate = kit::SunkenBox(body, place::Box(656, 464, 364, 76));
  Translated(kit::Text(plate, "Caption", place::Box(18, 8, 200, 24), "", text_size::Small, Align::Left,
                       kit::palette::Muted),
             &Lang::Statpoints);
  panel.StatPoints = &kit::Text(plate, "Points", place::Box(10, 32, 74, 36), "", text_size::Large,
                                Align::Right, kit::palette::Gold)
                          .Outlined();
  panel.MaxStatPoints = &kit::Text(plate, "Earned", place::Box(86, 34, 100, 34), "", text_size::Normal,
                                   Align::Left, kit::palette::Muted);
  Button& reset =
      kit::IconTextButton(plate, "ResetStats", place::At(place::Right, {-12, 0}, {132, 52}), "cut-diamond",
                          std::to_string(StatLevels::kResetPrice.amount), kit::ButtonColour::Stop);
  GreyUnlessPayable(reset, [] { return StatLevels::kResetPrice; }).isAllowed = [] {
    return StatLevels::Instance().HasSpentPoints();
  };
  kit::Icon(*reset.object, "ResetArrow", place::At(place::TopRight, {10, 10}, {32, 32}),
            "clockwise-rotation");
  GameManager::Instance()->ResetUserStatBtn = reset;
}

}  // namespace

void BuildStatPanel(Object& canvas) {
  const kit::PanelParts parts =
      kit::Panel(canvas, "StatPanel", kPanelSize, " ");  // placeholder for the title
  Translated(*parts.title, &Lang::StatPanelTitle);
  auto& panel = parts.root->Add<StatPanel>();
  panel.closeBtn = parts.close;
  panel.stats = &BuildPages(*parts.body);
  BuildStatDetails(*parts.body, panel);
  BuildPointsPlate(*parts.body, panel);
  AddEdgeButton({.name = "StatEntry",
                 .picture = "upgrade",
                 .caption = &Lang::Statpoints,
                 .neededFeature = Feature::StatPoints,
                 .open = [] { PanelOf<StatPanel>()->Open(); },
                 .hasNews = [] { return PlayerProgress::Instance().userStatPoints > 0; },
                 .view = EdgeButton::View::Castle});
}

}  // namespace drask
