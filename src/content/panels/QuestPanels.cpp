// The quests, and the offer of the pass that doubles their rewards.
#include "content/panels/Captions.h"
#include "content/panels/CardKit.h"
#include "content/panels/Panels.h"
#include "engine/ui/Layout.h"
#include "game/market/DailyRewards.h"
#include "game/market/QuestPassPopup.h"
#include "game/quests/QuestManager.h"
#include "game/quests/QuestPanel.h"
#include "game/services/CloudClock.h"
#include "game/text/TextRef.h"
#include "game/ui/CardList.h"
#include "game/ui/EdgeButtons.h"

namespace drask {

using namespace engine;

namespace {

constexpr TextRef kGrowth{"QuestsOfGrowth"}, kAchievements{"QuestsOfAchievement"}, kAllDone{"QuestsAllTaken"};
constexpr float kQuestsWidth = 500, kPaneLeft = 540, kPaneWidth = 500;

void BuildRow(Object& cell) {
  auto& row = cell.Add<QuestRow>();
  row.frame = &cell.Add<Image>(
      BoxStyle{kCardTop, kCardBottom, /*corner=*/12, /*border=*/2, kDefaultBorderColour, /*shadow=*/3});
  row.button = &cell.Add<Button>();
  const Placement iconPlacement = place::At(place::Left, {14, 0}, {36, 36});
  row.picture = &kit::Icon(cell, "Reward", iconPlacement, "cut-diamond");
  row.checkMark = &kit::Icon(cell, "Taken", iconPlacement, "check-mark", kit::palette::Good);
  row.name = &kit::Text(cell, "Name", place::Fill(62, 4, 40, 4), "", text_size::Normal, Align::Left)
                  .ExpectSeveralLines();
  row.dot = &BuildNewsDot(cell);
  Widget::Of(*row.dot).SetPlacement(place::At(place::Right, {-12, 0}, {22, 22}));
}

void BuildQuestTabs(Object& body, QuestPanel& panel) {
  const TranslatedText::Text captions[kQuestTabs] = {&Lang::DailyQuest, kGrowth, kAchievements};
  constexpr float kWidth = kQuestsWidth / kQuestTabs;
  for (int tab = 0; tab < kQuestTabs; ++tab) {
    Button& button = kit::TextButton(body, fmt::format("QuestTab{}", tab),
                                     place::Box(20 + static_cast<float>(tab) * kWidth, 64, kWidth - 6, 48),
                                     "", kit::ButtonColour::Quiet);
    button.isTab = true;
    panel.tabs[tab] = {&Translated(button, captions[tab]), &BuildNewsDot(*button.object)};
  }
}

Label& BuildHeading(Object& questDetails, const char* name, float y, TranslatedText::Text text) {
  return Translated(kit::Text(questDetails, name, place::Box(24, y, kPaneWidth - 48, 30), "",
                              text_size::Small, Align::Left, kit::palette::Muted),
                    std::move(text));
}

Label& BuildAmount(Object& parent, const char* name, Colour colour) {
  return kit::Text(parent, name, place::Fill(4, 4, 4, 4), "", text_size::Large, Align::Middle, colour)
      .Outlined();
}

void BuildQuestDetails(Object& body, QuestPanel& panel) {
  Object& questDetails = kit::RaisedBox(body, place::Box(kPaneLeft, 64, kPaneWidth, 496));
  panel.questDetails = &questDetails;
  panel.QuestTitle =
      &kit::Text(questDetails, "QuestTitle", place::Box(20, 14, kPaneWidth - 40, 66), "", text_size::Large)
           .ExpectSeveralLines();
  BuildHeading(questDetails, "Goal", 88, &Lang::Goal);
  panel.ProgressSlider =
      &kit::Bar(questDetails, "Progress", place::Box(24, 122, kPaneWidth - 48, 36), kit::palette::Good);
  panel.ProgressValue = &kit::Text(questDetails, "ProgressValue", place::Box(24, 122, kPaneWidth - 48, 36),
                                   "", text_size::Normal)
                             .Outlined();

  BuildHeading(questDetails, "Reward", 176, &Lang::Reward);
  Object& sunkenBox = kit::SunkenBox(questDetails, place::Box(24, 210, kPaneWidth - 48, 178));
  const Placement picturePlacement = place::At(place::Top, {0, -12}, {84, 94});
  panel.reward = &BuildCard(kit::Group(sunkenBox, "Reward", picturePlacement));
  panel.reward->button->SetEnabled(false);
  panel.flyingIcon = &kit::Icon(sunkenBox, "Flight", picturePlacement, "cut-diamond");
  // Adds a row for two elements. If only one of them is visible, it stands in the middle.
  const auto addRow = [](Object& parent, const char* name, const Placement& placement) -> Object& {
    Object& row = kit::Group(parent, name, placement);
    row.Add<Layout>(Layout::Plan{.gap = 16});
    return row;
  };
  const Placement halfPlacement = place::At(place::Middle, {0, 0}, {(kPaneWidth - 48 - 16) / 2, 64});
  Object& amounts = addRow(sunkenBox, "Amounts", place::Box(0, 108, kPaneWidth - 48, 64));
  Object& singleReward = kit::Group(amounts, "Single", halfPlacement);
  panel.singleReward = &singleReward;
  panel.RewardAmount = &BuildAmount(singleReward, "RewardAmount", kit::palette::Cream);
  panel.qRewardAmount =
      &BuildAmount(kit::Group(amounts, "Doubled", halfPlacement), "qRewardAmount", kit::palette::Gold);

  Object& buttons = addRow(questDetails, "Claims", place::Box(24, 410, kPaneWidth - 48, 64));
  panel.ClaimButton = &kit::TextButton(buttons, "Claim", halfPlacement, "", kit::ButtonColour::Go, 24);
  panel.qpClaimButton =
      &kit::TextButton(buttons, "ClaimDouble", halfPlacement, "", kit::ButtonColour::Buy, 24);
}

void BuildPassPopup(Object& canvas) {
  const kit::PanelParts parts =
      kit::Panel(canvas, "QuestPass", {620, 400}, " ");  // placeholder for the title
  auto& popup = parts.root->Add<QuestPassPopup>();
  popup.closeBtn = parts.close;
  Translated(*parts.title, &Lang::QuestPass);
  Object& body = *parts.body;
  kit::Icon(body, "Picture", place::At(place::Top, {0, -70}, {96, 96}), "scroll-quill", kit::palette::Gold);
  Translated(kit::Text(body, "Tip1", place::Box(30, 174, 560, 40), "", text_size::Large, Align::Middle,
                       kit::palette::Gold),
             &Lang::QpassTip1);
  Translated(
      kit::Text(body, "Tip2", place::Box(50, 218, 520, 76), "", text_size::Normal).ExpectSeveralLines(),
      &Lang::QpassTip2);
  popup.buyBtn = &kit::TextButton(body, "BuyQuestPass", place::At(place::Bottom, {0, 24}, {280, 64}), "",
                                  kit::ButtonColour::Buy, 26);
  popup.QuestPassItemPrice2 = kit::LabelOf(*popup.buyBtn);
}

}  // namespace

void BuildQuestPanels(Object& canvas) {
  const kit::PanelParts parts = kit::Panel(canvas, "Quests", {1060, 580}, " ");  // placeholder for the title
  auto& panel = parts.root->Add<QuestPanel>();
  panel.closeBtn = parts.close;
  Translated(*parts.title, &Lang::Quest);
  Object& body = *parts.body;
  BuildQuestTabs(body, panel);

  Object& sunkenBox = kit::SunkenBox(body, place::Box(20, 118, kQuestsWidth - 6, 442));
  panel.list = &kit::Scroll(sunkenBox, "List", place::Fill(4, 4, 4, 4))
                    .object->Add<ListView>(ListView::Grid{.cell = {kQuestsWidth - 34, 62}, .gap = {8, 8}});
  panel.makeRow = BuildRow;
  panel.emptyLabel = &Translated(kit::Text(sunkenBox, "Empty", place::Fill(20, 20, 20, 20), "",
                                           text_size::Normal, Align::Middle, kit::palette::Muted)
                                     .ExpectSeveralLines(),
                                 kAllDone);
  panel.remainTimeText = &kit::Text(sunkenBox, "NextQuests", place::Fill(20, 20, 20, /*top=*/240), "",
                                    text_size::Normal, Align::Middle, kit::palette::Gold)
                              .ExpectSeveralLines();
  BuildQuestDetails(body, panel);

  BuildPassPopup(canvas);
  panel.offerPass = [] { PanelOf<QuestPassPopup>()->Open(); };
  panel.newQuestsText = [] {
    // New quests come with the next daily reward.
    const int64_t seconds = DailyRewards::Instance()->GetTimeDifference();
    return seconds > 0 ? Lang::Get().RemainTimeQuestText(GetFormattedTime(seconds)) : std::string();
  };
  QuestManager::Instance();  // created now, so that it counts all that the player does
  AddEdgeButton({.name = "QuestEntry",
                 .picture = "scroll-quill",
                 .caption = &Lang::Quest,
                 .neededFeature = Feature::Quests,
                 .open = [] { PanelOf<QuestPanel>()->Open(); },
                 .hasNews = [] { return QuestManager::HasRewardToClaim(); },
                 .side = EdgeButton::Side::Right});
}

}  // namespace drask
