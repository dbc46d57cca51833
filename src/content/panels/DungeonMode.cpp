// The interface of the dungeons: the panel to choose a floor, the party's panel, and the text that names the
// current floor and battle.
#include "content/panels/CardKit.h"
#include "content/panels/CurrencyPlates.h"
#include "content/panels/HudPlate.h"
#include "content/panels/ModePanels.h"
#include "content/panels/PartyKit.h"
#include "content/panels/Tooltips.h"
#include "game/battle/DgManager.h"
#include "game/modes/DungeonPanel.h"
#include "game/modes/DungeonScreen.h"
#include "game/modes/Expedition.h"
#include "game/stages/Stage.h"
#include "game/stages/StageProgress.h"
#include "game/stages/StageTables.h"
#include "game/text/Lang.h"
#include "game/town/AdEnergyHandler.h"
#include "game/ui/PriceIndicator.h"

namespace drask {

using namespace engine;

namespace {

using kit::kTitleHeight;

constexpr float kFloorsX = 20, kFloorsWidth = 532, kDropsX = 568, kDropsWidth = 572;
constexpr Colour kTicketColour{0xc9b6ff};

void BuildDungeonBanner(Object& body, DungeonPanel& panel) {
  Object& banner = kit::Group(body, "Banner", place::Box(kFloorsX, kTitleHeight, kFloorsWidth, 128));
  panel.banner = &banner.Add<Image>(BoxStyle{}).Untouchable();
  panel.icon = &kit::Icon(banner, "Sign", place::At(place::Left, {14, 0}, {96, 96}), "dungeon-gate");
  panel.description =
      &kit::Text(banner, "Description", place::Fill(124, 8, 14, 8), "", text_size::Small, Align::Left)
           .ExpectSeveralLines();
}

// Buttons for the floors, five in a row. Below them, the bonus floors of the first dungeon, the crypt; they
// cost a golden ticket.
void BuildFloors(Object& body, DungeonPanel& panel) {
  constexpr int kColumns = 5, kMaxFloors = std::ranges::max(kDungeonFloors);
  static_assert(kMaxFloors <= 4 * kColumns, "The floors' buttons do not fit.");
  constexpr glm::vec2 kStep{107.5f, 50};
  Object& container = kit::Group(body, "Floors", place::Box(kFloorsX, kTitleHeight + 138, kFloorsWidth, 250));
  for (int floor = 0; floor < kMaxFloors; ++floor) {
    const glm::vec2 position = kStep * glm::vec2(floor % kColumns, floor / kColumns);
    panel.floors.push_back(&kit::TextButton(container, fmt::format("Floor{}", floor + 1),
                                            place::Box(position.x, position.y, kStep.x - 6, kStep.y - 6), "",
                                            kit::ButtonColour::Quiet));
  }
  for (int floor = 0; floor < std::ssize(panel.bonusFloors); ++floor) {
    Button& button =
        kit::IconTextButton(container, fmt::format("Bonus{}", floor + 1),
                            place::Box(static_cast<float>(floor) * 269, 4 * kStep.y + 2, 263, 46),
                            floor == 0 ? "crystal-shine" : "cut-diamond", "", kit::ButtonColour::Quiet);
    panel.bonusFloors[floor] = &Translated(button, &Lang::BonusZone);
  }

  // Shown only for the dungeon "Fortress", whose few floors leave this space free.
  Object& advice = kit::SunkenBox(body, place::Box(kFloorsX, kTitleHeight + 202, kFloorsWidth, 186));
  panel.bossAdvice = &advice;
  panel.bossDamageReduction = &kit::Text(advice, "Effect", place::Box(16, 10, 500, 32), "", text_size::Normal,
                                         Align::Left, kit::palette::Bad);
  const auto addTip = [&](const char* name, float y, TranslatedText::Text text) {
    Translated(kit::Text(advice, name, place::Box(16, y, 500, 62), "", text_size::Normal, Align::Left,
                         kit::palette::Muted)
                   .ExpectSeveralLines(),
               std::move(text));
  };
  addTip("Chance", 46, &Lang::Dg4RewardBonusTip);
  addTip("Advice", 114, &Lang::Dg4RewardBonusTip2);
}

DungeonPanel::DropWidgets BuildDrop(Object& body, float y) {
  Object& container = kit::SunkenBox(body, place::Box(kDropsX, y, kDropsWidth, 180));
  container.name = "Drop";
  DungeonPanel::DropWidgets drop{.container = &container};
  drop.card = &BuildItemCard(kit::Group(container, "Card", place::Box(14, 14, 104, 116)));
  Object& tooltip = BuildTooltipPanel(
      *drop.card->object, {place::Left, place::Left, /*pivot=*/place::Right, {-10, 0}, {400, 96}});
  drop.tooltipText =
      &kit::Text(tooltip, "Story", place::Fill(16, 10, 16, 10), "", text_size::Small, Align::Left)
           .ExpectSeveralLines();
  drop.chance = &kit::Text(container, "Chance", place::Fill(290, /*bottom=*/140, 14, 8), "",
                           text_size::Normal, Align::Right, kit::palette::Gold);
  drop.name = &kit::Text(container, "Name", place::Box(132, 10, 300, 26), "", text_size::Normal, Align::Left)
                   .Outlined();
  drop.description =
      &kit::Text(container, "About", place::Box(132, 45, 424, 66), "", text_size::Small, Align::Left)
           .Aligned(Align::Left, Align::Top)
           .ExpectSeveralLines();
  float top = 60;
  for (DungeonPanel::DropWidgets::Option& option : drop.options) {
    Object& row = kit::Group(container, "Option", place::Box(132, top, 426, 36));
    option.row = &row;
    option.picture =
        &kit::Icon(row, "Icon", place::At(place::Left, {0, 0}, {24, 24}), "upgrade", kit::palette::Gold);
    option.name = &kit::Text(row, "Name", place::Fill(34, 4, 90, 4), "", text_size::Small, Align::Left);
    option.range = &kit::Text(row, "Range", place::Fill(296, 0, 0, 0), "", text_size::Normal, Align::Right,
                              kit::palette::Good);
    top += 40;
  }
  return drop;
}

// The numbers of normal and golden tickets, and the button that gives a ticket for an advertisement.
void BuildTickets(Object& body, float y) {
  DgManager& dgManager = *DgManager::Instance();
  const auto addPlate = [&](const char* name, float x, float width, Colour colour) -> Object& {
    Object& sunkenBox = kit::SunkenBox(body, place::Box(x, y, width, 44));
    sunkenBox.name = name;
    kit::Icon(sunkenBox, "Icon", place::At(place::Left, {10, 0}, {28, 28}), "ticket", colour);
    return sunkenBox;
  };
  Object& normalPlate = addPlate("Tickets", kDropsX, 232, kTicketColour);
  dgManager.TicketText =
      kit::Text(normalPlate, "Number", place::Fill(46, 2, 92, 2), "", text_size::Normal, Align::Left)
          .Outlined();
  dgManager.TicketTimeText = kit::Text(normalPlate, "Time", place::Fill(130, 2, 10, 2), "", text_size::Small,
                                       Align::Right, kit::palette::Muted);
  AddMarketButton(normalPlate, "BuyTicketPageBtn", Currency::DungeonTicket);
  Object& goldenPlate = addPlate("GoldenTickets", kDropsX + 240, 96, kit::palette::Gold);
  dgManager.NumBonusDgTicket =
      kit::Text(goldenPlate, "Number", place::Fill(46, 2, 10, 2), "", text_size::Normal, Align::Left)
          .Outlined();
  Button& freeTicketButton =
      kit::IconTextButton(body, "FreeTicket", place::Box(kDropsX + 344, y, 228, 44), "clapperboard", "");
  AdEnergyHandler::Instance()->dungeonAd.button = freeTicketButton;
  AdEnergyHandler::Instance()->dungeonAd.label = kit::LabelOf(freeTicketButton);
}

void BuildDungeonPanel(Object& panels) {
  PartyPanel& party = BuildPartyPanel(panels, "DungeonParty", kDungeonParty);
  const kit::PanelParts parts =
      kit::Panel(panels, "DungeonSheet", {1160, 610}, " ");  // placeholder for the title
  auto& panel = parts.root->Add<DungeonPanel>();
  panel.title = parts.title;
  panel.closeBtn = parts.close;
  Object& body = *parts.body;
  BuildDungeonBanner(body, panel);
  BuildFloors(body, panel);
  panel.drops = {BuildDrop(body, kTitleHeight), BuildDrop(body, kTitleHeight + 190)};
  Translated(kit::Text(body, "PartyTitle", place::Box(kFloorsX, 456, 440, 26), "", text_size::Small,
                       Align::Left, kit::palette::Muted),
             &Lang::SelectHero);
  panel.party = &BuildPartyRow(body, place::Box(kFloorsX, 486, 440, kPartyCardSize.y), party);
  BuildTickets(body, 456);
  panel.startButton =
      &Translated(kit::IconTextButton(body, "EnterDungeon", place::Box(kDropsX + 172, 516, 400, 72), "ticket",
                                      "", kit::ButtonColour::Go),
                  &Lang::EnterDg);
  GreyUnlessAllowed(*panel.startButton, [] {
    const StageId floor = StageProgress::Instance()->ChosenFloor();
    return HasRequiredParty(floor.kind) && CanPay(StageOf(floor).price);
  });
  panel.ticket = panel.startButton->object->FindChild("Icon")->Get<Image>();
}

}  // namespace

void BuildDungeonMode(const ModeLayers& layers) {
  DungeonScreen& screen = *DungeonScreen::Instance();
  Object& plate = DarkPlate(layers.overlay, "DungeonDepth", place::Box(258, 64, 300, 34));
  screen.DgNumText = &kit::Text(plate, "Name", place::Fill(12, 2, 12, 2), "").Outlined();
  screen.DgNum = &plate;
  plate.SetActive(false);
  BuildDungeonPanel(layers.panels);
}

}  // namespace drask
