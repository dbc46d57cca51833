// The panel of a stage: its place on the map, story, requirements, rewards, and the button to enter.
#include "game/modes/StagePanel.h"

#include "content/lands/WorldMap.h"
#include "content/panels/CardKit.h"
#include "content/panels/CurrencyPlates.h"
#include "content/panels/ModePanels.h"
#include "game/modes/Expedition.h"
#include "game/modes/WorldMapPanel.h"
#include "game/stages/Stage.h"
#include "game/text/Lang.h"
#include "game/ui/PriceIndicator.h"

namespace drask {

using namespace engine;

namespace {

constexpr glm::vec2 kStagePanelSize{900, 560}, kMapViewSize{412, 236};
constexpr float kStageMargin = 26, kColumnWidth = kMapViewSize.x, kHeaderHeight = 62, kFooterHeight = 104,
                kGap = 8;

// The part of the map around the stage, with the stage's marker. The marker is in the middle, unless the
// stage is near the map's edge.
void BuildMapView(Object& body, StagePanel& panel) {
  Object& mapView =
      kit::Group(body, "Place", place::Box(kStageMargin, kHeaderHeight, kMapViewSize.x, kMapViewSize.y));
  Widget::Of(mapView).clipsChildren = true;
  std::array<Object*, WorldMapPanel::PageCount> mapPictures{&content::AddContinentMap(mapView),
                                                            &content::AddSiegeMap(mapView)};
  Object& frame = kit::Group(mapView, "Frame", place::Fill());
  frame.Add<Image>(BoxStyle{.corner = 8, .border = 4, .borderColour = kit::palette::Frame}).Untouchable();
  constexpr float kDiscSize = 92;
  Object& disc = kit::Group(mapView, "Medal", place::At(place::Middle, {0, 0}, glm::vec2(kDiscSize)));
  Image& discBackground =
      disc.Add<Image>(BoxStyle{Colour(0xf0705a), Colour(0xb83a34), /*corner=*/kDiscSize / 2, /*border=*/4,
                               Colour(0xfff0c8), /*shadow=*/10})
          .Untouchable();
  Image& portrait = kit::Icon(disc, "Face", place::Fill(4, 4, 4, 4), "").InOwnColours();
  portrait.SetBox({.corner = kDiscSize / 2 - 4});
  Label& number = kit::Text(disc, "Number", place::Fill(6, 6, 6, 6), "", 40).Outlined(2);
  panel.showOnMap = [=, &disc, &discBackground, &portrait, &number](StageId stage) {
    const MapMarker* marker = PanelOf<WorldMapPanel>()->MarkerOf(stage);
    const Placement& markerPlacement = Widget::Of(*marker->object).GetPlacement();
    const auto page = stage.kind == StageKind::Siege ? WorldMapPanel::Sieges : WorldMapPanel::Continent;
    for (int i = 0; i < WorldMapPanel::PageCount; ++i) mapPictures[i]->SetActive(i == page);
    const glm::vec2 markerCentre = markerPlacement.position + markerPlacement.size / 2.0f;
    const glm::vec2 corner =
        glm::clamp(markerCentre - kMapViewSize / 2.0f, glm::vec2(0), content::kMapSize - kMapViewSize);
    Widget::Of(*mapPictures[page]).SetPosition(-corner);
    Widget::Of(disc).SetPosition(markerCentre - corner - kMapViewSize / 2.0f);
    discBackground.SetBox([&] {
      BoxStyle box = discBackground.Box();
      box.top = marker->disc->Box().top, box.bottom = marker->disc->Box().bottom;
      return box;
    }());
    portrait.object->SetActive(marker->picture);
    if (marker->picture) portrait.SetSprite(marker->picture->Sprite());
    number.SetText(marker->picture ? "" : std::to_string(stage.number));
  };
}

StagePanel::Requirement BuildRequirement(Object& column, const char* name, Picture picture,
                                         TranslatedText::Text caption) {
  Object& row = kit::SunkenBox(column, place::At(place::Middle, {0, 0}, {kColumnWidth, 54}));
  row.name = name;
  kit::Icon(row, "Icon", place::At(place::Left, {10, 0}, {32, 32}), picture, kit::palette::Gold);
  Translated(kit::Text(row, "Caption", place::Box(54, 4, kColumnWidth - 64, 20), "", text_size::Small,
                       Align::Left, kit::palette::Muted),
             std::move(caption));
  return {&row, &kit::Text(row, "Text", place::Box(54, 24, kColumnWidth - 64, 26), "", text_size::Normal,
                           Align::Left)};
}

Object& BuildRewards(Object& column, StagePanel& panel) {
  constexpr glm::vec2 kCard{92, 96};
  Object& background = kit::RaisedBox(column, place::At(place::Middle, {0, 0}, {kColumnWidth, 100}));
  panel.rewardTitle = &kit::Text(background, "Title", place::Box(12, 6, kColumnWidth - 24, 30), "",
                                 text_size::Normal, Align::Middle, kit::palette::Gold)
                           .Outlined();
  Object& grid = kit::Group(background, "Gains", place::At(place::Top, {0, -38}, {kColumnWidth - 16, 100}));
  panel.rewardCardLayout = &grid.Add<Layout>(Layout::Plan{});
  for (Card*& rewardCard : panel.rewardCards) {
    rewardCard = &BuildItemCard(kit::Group(grid, "Gain", place::At(place::Middle, {0, 0}, kCard)));
    rewardCard->button->SetEnabled(false);
  }
  panel.rewardNote =
      &kit::Text(background, "Chance", place::At(place::Bottom, {0, 4}, {kColumnWidth - 24, 42}), "",
                 text_size::Small)
           .ExpectSeveralLines();
  return background;
}

// Fits the panel's height to its contents.
void FitStagePanel(Object& body, Object& column, Object& rewards, const StagePanel& panel) {
  constexpr float kOneRowHeight = 150, kTwoRowsHeight = 254, kRewardNoteHeight = 42, kRequirementHeight = 54;
  // There are always six cards, and the unused ones are hidden. One row has room for four; this is the fifth.
  const bool hasTwoRows = panel.rewardCards[panel.rewardCards.size() - 2]->object->IsActiveSelf();
  const float rewardsHeight = (hasTwoRows ? kTwoRowsHeight : kOneRowHeight) +
                              (panel.rewardNote->Text().empty() ? 0 : kRewardNoteHeight);
  Widget::Of(*panel.rewardCardLayout->object).SetSize({kColumnWidth - 16, hasTwoRows ? 204 : 100});
  const float storyHeight = panel.story->PreferredHeight(kColumnWidth);
  const float requirementsHeight =
      panel.unlockRequirement.row->IsActiveSelf() ? 2 * (kRequirementHeight + kGap) : 0;
  const float rightHeight = requirementsHeight + rewardsHeight + kFooterHeight,
              leftHeight = kMapViewSize.y + 2 * kGap + storyHeight + kStageMargin;
  Widget::Of(*panel.story->object).SetSize({kColumnWidth, storyHeight});
  Widget::Of(rewards).SetSize({kColumnWidth, rewardsHeight});
  Widget::Of(column).SetSize({kColumnWidth, std::max(rightHeight, leftHeight) - kFooterHeight});
  Widget::Of(body).SetSize({kStagePanelSize.x, kHeaderHeight + std::max(rightHeight, leftHeight)});
}

void BuildEnterButton(Object& body, StagePanel& panel) {
  BuildEnergyPlate(body, place::At(place::BottomRight, {-kStageMargin - 266, 30}, {146, 48}));
  panel.enterButton =
      &kit::TextButton(body, "EnterStage", place::At(place::BottomRight, {-kStageMargin, 22}, {254, 64}), "",
                       kit::ButtonColour::Go, text_size::Large);
  Widget::Of(*kit::LabelOf(*panel.enterButton)->object).SetPlacement(place::Fill(14, 4, 104, 4));
  Translated(*panel.enterButton, &Lang::EnterDg);
  kit::Icon(*panel.enterButton->object, "Energy", place::At(place::Right, {-64, 0}, {32, 32}),
            "lightning-trio", kit::palette::Gold);
  panel.price = &kit::Text(*panel.enterButton->object, "Price", place::At(place::Right, {-10, 0}, {52, 40}),
                           "", text_size::Normal, Align::Left)
                     .Outlined();
  GreyUnlessPayable(*panel.enterButton, *panel.price, [&panel] {
    return StageOf(panel.stage).price;
  }).isAllowed = [&panel] { return HasRequiredParty(panel.stage.kind); };
}

}  // namespace

void BuildStagePanel(const ModeLayers& layers) {
  const kit::PanelParts parts =
      kit::Panel(layers.panels, "StageSheet", kStagePanelSize, " ");  // placeholder for the title
  auto& panel = parts.root->Add<StagePanel>();
  panel.closeBtn = parts.close;
  panel.title = parts.title;
  BuildMapView(*parts.body, panel);
  panel.story =
      &kit::Text(*parts.body, "Story",
                 place::Box(kStageMargin, kHeaderHeight + kMapViewSize.y + 1.5f * kGap, kColumnWidth, 178),
                 "", text_size::Normal)
           .Aligned(Align::Left, Align::Top)
           .ExpectSeveralLines();
  Object& column = kit::Group(
      *parts.body, "Column",
      place::Box(kStagePanelSize.x - kStageMargin - kColumnWidth, kHeaderHeight, kColumnWidth, 412));
  column.Add<Layout>(Layout::Plan{.kind = Layout::Kind::Column, .gap = kGap, .align = place::Top});
  panel.unlockRequirement = BuildRequirement(column, "ToOpen", "calendar", &Lang::RaidOpenRequirement);
  panel.winRequirement = BuildRequirement(column, "ToWin", "stopwatch", &Lang::RaidVictoryRequirement);
  Object& rewards = BuildRewards(column, panel);
  panel.fitToTexts = [&, &body = *parts.body] { FitStagePanel(body, column, rewards, panel); };
  BuildEnterButton(*parts.body, panel);
}

}  // namespace drask
