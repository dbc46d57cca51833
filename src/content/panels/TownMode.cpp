// The interface of town defense: its panel, its party, the statues' panel, and the display of the day.
#include "content/figures/BuildFigure.h"
#include "content/panels/CardKit.h"
#include "content/panels/DetailPanels.h"
#include "content/panels/ModePanels.h"
#include "content/panels/Panels.h"
#include "content/panels/PartyKit.h"
#include "content/panels/Tooltips.h"
#include "content/town/Statues.h"
#include "content/units/SoldierGear.h"
#include "game/battle/Battles.h"
#include "game/modes/Expedition.h"
#include "game/modes/StatuePanel.h"
#include "game/modes/TownDefensePanel.h"
#include "game/stages/StageProgress.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/town/AdEnergyHandler.h"
#include "game/ui/EdgeButtons.h"
#include "game/ui/PriceIndicator.h"
#include "game/views/Views.h"

namespace drask {

using namespace engine;

namespace {

using kit::kTitleHeight;

// The panel's two columns: x position and width.
constexpr float kLeft = 20, kLeftWidth = 420, kRight = 452, kRightWidth = 598;

Label& Caption(Object& parent, const Placement& placement, TranslatedText::Text text,
               Align align = Align::Left) {
  return Translated(kit::Text(parent, "Caption", placement, "", text_size::Small, align, kit::palette::Muted),
                    std::move(text));
}

// ---- The day and its reward

void BuildDay(Object& body, TownDefensePanel& panel) {
  Object& background = kit::RaisedBox(body, place::Box(kLeft, kTitleHeight, kLeftWidth, 250));
  Translated(kit::Text(background, "About", place::Box(16, 10, kLeftWidth - 32, 92), "", text_size::Small,
                       Align::Left)
                 .Aligned(Align::Left, Align::Top)
                 .ExpectSeveralLines(),
             &Lang::TownDes);
  Caption(background, place::Box(110, 108, 200, 24), &Lang::Days, Align::Middle);
  panel.CurrentTdNumTxt =
      &kit::Text(background, "Day", place::Box(150, 130, 120, 60), "", 48, Align::Middle, kit::palette::Gold)
           .Outlined(2);
  panel.LastTdNumTxt = &kit::Text(background, "LastDay", place::Box(130, 194, 160, 28), "", text_size::Small,
                                  Align::Middle, kit::palette::Muted);
  struct DayButtonRow {
    const char* text;
    int days;
    float x;
  };
  constexpr DayButtonRow kDayButtons[] = {{"-10", -10, 16}, {"-1", -1, 84}, {"+1", 1, 276}, {"+10", 10, 344}};
  for (size_t i = 0; i < std::size(kDayButtons); ++i)
    panel.dayButtons[i] = {&kit::TextButton(background, fmt::format("Days{}", kDayButtons[i].text),
                                            place::Box(kDayButtons[i].x, 136, 60, 50), kDayButtons[i].text),
                           kDayButtons[i].days};
  panel.LockBtn = &kit::IconButton(background, "LockDay", place::Box(344, 194, 60, 44), "padlock-open",
                                   kit::ButtonColour::Quiet);
  BuildTooltipBelow(*panel.LockBtn->object, TextRef{"DayLockAbout"});
}

void BuildTownReward(Object& body, TownDefensePanel& panel) {
  Object& background = kit::RaisedBox(body, place::Box(kLeft, kTitleHeight + 260, kLeftWidth, 230));
  Translated(kit::Text(background, "Title", place::Box(16, 8, 180, 32), "", text_size::Normal, Align::Left,
                       kit::palette::Gold)
                 .Outlined(),
             &Lang::Reward);
  kit::Icon(background, "Mithril", place::Box(236, 8, 30, 30), PictureOf(Currency::Mithril),
            Colour(0x8fd4f5));
  panel.mithril =
      &kit::Text(background, "Amount", place::Box(274, 8, 130, 32), "", text_size::Normal, Align::Left)
           .Outlined();
  panel.stoneStat = &kit::Text(background, "Option", place::Box(16, 42, kLeftWidth - 32, 26), "",
                               text_size::Small, Align::Left, kit::palette::Muted);
  for (size_t i = 0; i < panel.stones.size(); ++i) {
    const float x = 36 + 126 * static_cast<float>(i);
    TownDefensePanel::Stone& stone = panel.stones[i];
    stone.card = &BuildCard(kit::Group(background, fmt::format("Stone{}", i), place::Box(x, 74, 86, 92)));
    stone.card->button->SetEnabled(false);
    stone.value = &kit::Text(background, "Value", place::Box(x - 20, 168, 126, 26), "", text_size::Normal,
                             Align::Middle, kit::palette::Good)
                       .Outlined();
    stone.chance = &kit::Text(background, "Chance", place::Box(x - 20, 194, 126, 24), "", text_size::Small);
  }
}

// ---- The defenders

void BuildParty(Object& body, TownDefensePanel& panel, PartyPanel& partyPanel) {
  Object& background = kit::RaisedBox(body, place::Box(kRight, kTitleHeight, kRightWidth, 158));
  Translated(kit::Text(background, "Title", place::Box(16, 8, 280, 32), "", text_size::Normal, Align::Left,
                       kit::palette::Gold)
                 .Outlined(),
             TextRef{"Heroes"});
  Caption(background, place::Box(300, 8, kRightWidth - 316, 32), &Lang::OnlyNormal, Align::Right);
  panel.party = &BuildPartyRow(background, place::Box(38, 46, 6 * kPartyStep, kPartyCardSize.y), partyPanel);
}

void BuildGuards(Object& body, TownDefensePanel& panel) {
  constexpr float kGuardSpacing = 114;
  Object& background = kit::RaisedBox(body, place::Box(kRight, kTitleHeight + 168, kRightWidth, 322));
  Translated(kit::Text(background, "Title", place::Box(16, 8, 400, 32), "", text_size::Normal, Align::Left,
                       kit::palette::Gold)
                 .Outlined(),
             TextRef{"TownGuards"});
  for (int kind = 0; kind < kGuardKinds; ++kind) {
    const float x = 16 + kGuardSpacing * static_cast<float>(kind);
    TownDefensePanel::Guard& guard = panel.guards[static_cast<size_t>(kind)];
    Object& frame = kit::SunkenBox(background, place::Box(x, 48, 104, 116));
    kit::Icon(frame, "Portrait", place::At(place::Middle, {0, 0}, {100, 100}),
              content::FigurePortrait(content::SoldierLook(static_cast<content::Soldier>(kind), {})))
        .InOwnColours();
    guard.level =
        &kit::Text(background, "Level", place::Box(x, 166, 104, 30), "", text_size::Normal).Outlined();
    guard.upgradeButton = &kit::IconTextButton(background, fmt::format("Guard{}", kind),
                                               place::Box(x, 200, 104, 50), PictureOf(Currency::Mithril), "");
    guard.cost = kit::LabelOf(*guard.upgradeButton);
    GreyUnlessPayable(*guard.upgradeButton, [kind] {
      return TownGuardsAndStatues().GuardPrice(kind);
    }).isAllowed = [kind] { return TownGuardsAndStatues().GuardLevel(kind) < TdManager::kMaxGuardLevel; };
    guard.tenLevelsOffer.button = &BuildTenLevelButton(background, place::Box(x, 258, 104, 50));
  }
}

void BuildStartButtons(Object& body, TownDefensePanel& panel) {
  const float y = kTitleHeight + 500;
  Object& sweep = kit::RaisedBox(body, place::Box(kLeft, y, kLeftWidth, 96));
  panel.TdSweepBtn =
      &kit::IconTextButton(sweep, "Sweep", place::Box(12, 12, 160, 50), "ticket", "", kit::ButtonColour::Buy);
  Translated(*panel.TdSweepBtn, &Lang::Sweep);
  BuildTooltip(*panel.TdSweepBtn->object,
               {place::TopLeft, place::TopLeft, /*pivot=*/place::BottomLeft, {0, 8}, {380, 70}},
               &Lang::SweepDes);
  panel.TdSweepAdBtn = &kit::IconTextButton(sweep, "SweepByAd", place::Box(182, 12, 160, 50), "clapperboard",
                                            "", kit::ButtonColour::Buy);
  Translated(*panel.TdSweepAdBtn, &Lang::Sweep);
  panel.NumSweepTicket = &kit::Text(sweep, "Tickets", place::Box(12, 64, 160, 26), "", text_size::Small);
  GreyUnlessPayable(*panel.TdSweepBtn, *panel.NumSweepTicket, [] { return Price{Currency::SweepTicket, 1}; });
  Countdown& adCooldown = AdEnergyHandler::Instance()->sweepAd;
  adCooldown.button = *panel.TdSweepAdBtn;
  adCooldown.label = kit::Text(sweep, "Wait", place::Box(182, 64, 160, 26), "", text_size::Small,
                               Align::Middle, kit::palette::Muted);
  panel.BuySweepTicketBtn = &kit::TextButton(sweep, "BuyTickets", place::Box(354, 12, 54, 50), "+",
                                             kit::ButtonColour::Plain, text_size::Title);

  Object& intro = kit::Group(body, "Intro", place::Box(kRight, kTitleHeight + 526, 240, 44));
  // Whether battles begin with a scene of fleeing townspeople.
  panel.OnIntroToggle = &kit::Switch(intro, "ShowFlight", place::At(place::Right, {0, 0}, {76, 36}));
  Caption(intro, place::Fill(0, 0, 90, 0), &Lang::IntroLabel, Align::Right);
  // Lets a press on the caption press the switch.
  kit::Group(*panel.OnIntroToggle->object, "Word", place::Fill(-164, 0, 0, 0)).Add<Image>();
  panel.TDstartBtn =
      &kit::TextButton(body, "StartTown", place::Box(kRight + kRightWidth - 340, kTitleHeight + 500, 340, 96),
                       "", kit::ButtonColour::Go, 34);
  Translated(*panel.TDstartBtn, &Lang::Start);
  GreyUnlessAllowed(*panel.TDstartBtn, [] { return HasRequiredParty(StageKind::Town); });
}

void BuildTownPanel(Object& canvas) {
  PartyPanel& partyPanel = BuildPartyPanel(canvas, "TownParty", kTownParty);
  const kit::PanelParts parts =
      kit::Panel(canvas, "TownDefense", {1070, 676}, " ");  // placeholder for the title
  Translated(*parts.title, &Lang::TownDefense);
  auto& panel = parts.root->Add<TownDefensePanel>();
  panel.closeBtn = parts.close;
  BuildDay(*parts.body, panel);
  BuildTownReward(*parts.body, panel);
  BuildParty(*parts.body, panel, partyPanel);
  BuildGuards(*parts.body, panel);
  BuildStartButtons(*parts.body, panel);
}

// ---- A statue

void BuildStatue(Object& canvas) {
  constexpr float kWidth = 540;
  const kit::PanelParts parts =
      kit::Panel(canvas, "Statue", {kWidth, 560}, " ");  // placeholder for the title
  Widget::Of(*parts.body).SetPlacement(place::At(place::Right, {-44, 0}, {kWidth, 560}));
  DimWorldBehind(parts, /*fractionOfUsualShade=*/0.25f);
  Object& body = *parts.body;
  auto& panel = parts.root->Add<StatuePanel>();
  panel.closeBtn = parts.close;
  panel.StatueNameTxt = parts.title;
  for (int i = 0; i < kStatues; ++i) panel.pictures[static_cast<size_t>(i)] = content::StatuePortrait(i);
  Object& frame = kit::SunkenBox(body, place::Box(20, kTitleHeight, 130, 130));
  panel.StatueImg = &kit::Icon(frame, "Portrait", place::Fill(6, 6, 6, 6), panel.pictures[0]).InOwnColours();
  panel.StatueLvTxt = &kit::Text(body, "Level", place::Box(166, kTitleHeight, 270, 34), "", text_size::Large,
                                 Align::Left, kit::palette::Gold)
                           .Outlined();
  panel.StatueDesTxt = &kit::Text(body, "About", place::Box(166, kTitleHeight + 36, kWidth - 186, 96), "",
                                  text_size::Small, Align::Left)
                            .Aligned(Align::Left, Align::Top)
                            .ExpectSeveralLines();
  struct StatRow {
    const char* picture;
    TextRef caption;
  };
  constexpr StatRow kStatRows[StatuePanel::kStats] = {{"crossed-swords", &Lang::AttackDamage},
                                                      {"wingfoot", &Lang::AttackSpeed},
                                                      {"broadhead-arrow", &Lang::Penetration},
                                                      {"hearts", &Lang::Health},
                                                      {"checked-shield", &Lang::Armor}};
  for (size_t i = 0; i < std::size(kStatRows); ++i) {
    Object& row = kit::SunkenBox(
        body, place::Box(20, kTitleHeight + 144 + 50 * static_cast<float>(i), kWidth - 40, 44));
    kit::Icon(row, "Icon", place::At(place::Left, {12, 0}, {28, 28}), kStatRows[i].picture,
              kit::palette::Sky);
    Caption(row, place::Fill(52, 2, 170, 2), kStatRows[i].caption);
    panel.StatueStatValue[i] =
        &kit::Text(row, "Value", place::Fill(200, 2, 14, 2), "", text_size::Normal, Align::Right).Outlined();
  }
  panel.StatueUpBtn = &kit::IconTextButton(body, "RaiseStatue", place::Box(kWidth - 220, 472, 200, 66),
                                           PictureOf(Currency::Mithril), "");
  panel.StatueUpCost = kit::LabelOf(*panel.StatueUpBtn);
  Widget::Of(*panel.StatueUpCost->object).SetPlacement(place::Fill(50, /*bottom=*/4, 10, 30));
  Translated(kit::Text(*panel.StatueUpBtn->object, "Caption", place::Fill(50, /*bottom=*/34, 10, 6), "",
                       text_size::Small)
                 .Outlined(),
             &Lang::Upgrade);
  GreyUnlessPayable(*panel.StatueUpBtn, [&panel] {
    return TownGuardsAndStatues().StatuePrice(panel.Statue());
  }).isAllowed = [&panel] {
    return TownGuardsAndStatues().guardianStatueLv[panel.Statue()] < TdManager::kMaxStatueLevel;
  };
  panel.tenLevelsOffer.button = &BuildTenLevelButton(body, place::Box(20, 480, 190, 50));
}

}  // namespace

void BuildTownMode(const ModeLayers& layers) {
  BuildStatue(layers.panels);
  BuildTownPanel(layers.panels);
  AddEdgeButton({.name = "TownDefenseEntry",
                 .picture = "village",
                 .caption = &Lang::TownDefense,
                 .neededFeature = Feature::TownDefense,
                 .open = [] { PanelOf<TownDefensePanel>()->Open(); },
                 .side = EdgeButton::Side::Right,
                 .view = EdgeButton::View::Town});

  Object& dayDisplay = mode::TopPlate(layers.overlay, "TownDay", Colour(0x4f7a4a), Colour(0x365a38));
  kit::Icon(dayDisplay, "Icon", place::At(place::Left, {14, 0}, {34, 34}), "village", kit::palette::Gold);
  Translated(mode::TopPlateNumber(dayDisplay, /*leftMargin=*/50),
             [](const Lang&) { return DayNumberText(StageProgress::Instance()->currentTnum + 1); });
  AddVisibilityRule({dayDisplay, in_view::Battle, Feature::Always,
                     [] { return Battles::Instance().field().party == Battlefield::Party::TownDefenders; }});
}

}  // namespace drask
