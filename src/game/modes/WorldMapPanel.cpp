#include "game/modes/WorldMapPanel.h"

#include "engine/object/Show.h"
#include "game/battle/DgManager.h"
#include "game/core/PlayerProgress.h"
#include "game/core/ShowText.h"
#include "game/core/Unlocks.h"
#include "game/modes/DungeonPanel.h"
#include "game/modes/StagePanel.h"
#include "game/roster/Decks.h"
#include "game/roster/LineUp.h"
#include "game/sound/SoundManager.h"
#include "game/stages/Stage.h"
#include "game/stages/StageProgress.h"
#include "game/text/Lang.h"
#include "game/town/AdEnergyHandler.h"
#include "game/ui/CameraViews.h"
#include "game/ui/CardList.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Hud.h"
#include "game/ui/PowerDisplay.h"

namespace drask {

using namespace engine;

namespace {

using Status = MapMarker::Status;

WorldMapPanel::PageId PageOf(StageKind kind) {
  return kind == StageKind::Siege ? WorldMapPanel::Sieges : WorldMapPanel::Continent;
}

void SetTownButtonsHidden(bool isHidden) {
  if (Animator* layout = Hud::Instance().CanvasDefaultUIAnim) layout->SetBool("box", isHidden);
}

// The marker's text in the list of stages.
std::string ListTextOf(const MapMarker& marker) {
  const auto [kind, number] = marker.stage;
  if (kind == StageKind::Event) return marker.Title();
  if (kind == StageKind::Siege) return fmt::format("{} {}", Lang::Get().Level(), number);
  const int listNumber = IsDungeon(kind) ? DungeonOf(kind) + 1 : number;
  return fmt::format("{}. {}", listNumber, marker.Title());
}

}  // namespace

void OpenWorldMap() {
  if (auto* map = PanelOf<WorldMapPanel>()) map->Open();
}

// ---- A marker

Status MapMarker::CurrentStatus() const {
  const StageProgress& progress = *StageProgress::Instance();
  switch (stage.kind) {
    case StageKind::Conquest:
    case StageKind::Siege:
      if (progress.IsWon(stage)) return Status::Won;
      return stage.number == 1 || progress.IsWon({stage.kind, stage.number - 1}) ? Status::Next
                                                                                 : Status::Closed;
    case StageKind::Raid:
    case StageKind::Event:
      return IsOpen(stage) ? Status::Open : Status::Closed;
    case StageKind::Crypt:
    case StageKind::Desert:
    case StageKind::Trial:
    case StageKind::Fortress:
    case StageKind::Bonus:
    case StageKind::Town:
      break;
  }
  return IsFeatureOpen(Feature::Dungeon) ? Status::Open : Status::Closed;
}

std::string MapMarker::Title() const { return Stage{.id = stage}.Title(); }

void MapMarker::Refresh() {
  struct MarkerColours {
    Colour top, bottom, border;
  };
  // By status.
  static constexpr MarkerColours kColours[] = {{Colour(0x6c6478), Colour(0x4a4456), Colour(0x2c2638)},
                                               {Colour(0x8a5cc8), Colour(0x5c3a92), Colour(0xfff0c8)},
                                               {Colour(0xf0705a), Colour(0xb83a34), Colour(0xfff0c8)},
                                               {Colour(0x7cc458), Colour(0x447e34), Colour(0xfff0c8)}};
  const Status status = CurrentStatus();
  const MarkerColours& markerColours = kColours[static_cast<size_t>(status)];
  BoxStyle box = disc->Box();
  box.top = markerColours.top, box.bottom = markerColours.bottom, box.borderColour = markerColours.border;
  disc->SetBox(box);
  if (picture) picture->SetColour(status == Status::Closed ? Colour(0x8c8498) : colours::White);
  if (name) {
    name->SetText(Title());
    Show(name, status != Status::Closed || stage.kind == StageKind::Event);
  }
  if (stage.kind == StageKind::Conquest)  // the last marker has no stage yet
    button->SetInteractable(status != Status::Closed && stage.number <= StageCount(stage.kind));
  if (stage.kind == StageKind::Event) {
    // Before the event's first day, the button works but has no countdown: the panel that it opens names the
    // requirements.
    const bool isTooEarly = PlayerProgress::Instance().GetDay() < StageOf(stage).fromDay;
    Show(countdown, !isTooEarly);
    button->SetInteractable(isTooEarly || status == Status::Open);
  }
}

// ---- The map

void WorldMapPanel::OnCreate() {
  Panel::OnCreate();
  for (const MapMarker* marker : markers) marker->button->Bind([this, marker] { OpenPanelOf(*marker); });
  pages[Continent].tab->Bind([this] { ShowPage(Continent); });
  pages[Sieges].tab->Bind([this] {
    if (drask::IsFeatureOpen(Feature::Siege)) return ShowPage(Sieges);
    pages[currentPage_].tab->Select();
    const Lang& lang = Lang::Get();
    Dialogs::Instance().PopOkPanel(lang.CannotEnter(), lang.SiegeOpenReq());
  });
  stageList->items = [this] {
    std::vector<int> items;
    for (int i = 0; i < std::ssize(markers); ++i)
      if (PageOf(markers[i]->stage.kind) == currentPage_) items.push_back(i);
    return items;
  };
  stageList->face = [this](int item) { return CardFaceOf(*markers[item]); };
  // The first press shows the stage on the map, the second one opens it.
  stageList->onChoose = [this](int item) {
    const MapMarker& marker = *markers[item];
    if (pages[currentPage_].highlighted != &marker) HighlightMarker(marker);
    else if (marker.button->IsInteractable()) OpenPanelOf(marker);
  };
  for (int deck = 0; deck < std::ssize(decks); ++deck)
    decks[deck]->Bind([deck] { Decks::Instance().ChangeDropDownVal(deck); });
  LineUpBtn->Bind([] {
    SoundManager::Instance()->SPlayUI();
    PanelOf<LineUp>()->Open();
  });
}

void WorldMapPanel::OnEnable() {
  DgManager::Instance()->CheckTicketTime();
  SetTownButtonsHidden(true);
  Panel::OnEnable();
  HighlightNext(StageKind::Siege);
  HighlightNext(StageKind::Conquest);
  if (markerToHighlightAgain_) HighlightMarker(*markerToHighlightAgain_);
}

void WorldMapPanel::OnFrame() {
  Panel::OnFrame();
  if (const Label* power = PowerDisplay::Instance().CpowText) ShowText(conquestPower, power->Text());
  const AdEnergyHandler& timers = *AdEnergyHandler::Instance();
  const std::pair areRunning(timers.mithrilEventCountdown.IsRunning(), timers.gemEventCountdown.IsRunning());
  if (std::exchange(areEventCountdownsRunning_, areRunning) != areRunning) Refresh();
}

void WorldMapPanel::Refresh() {
  for (MapMarker* marker : markers) marker->Refresh();
  Show(siegeLock, !drask::IsFeatureOpen(Feature::Siege));
  Show(LineUpBtn, drask::IsFeatureOpen(Feature::LineUp));
  decks[Decks::Instance().currentDeck]->Select();
  // Sieges may be locked again, after an older save was loaded.
  ShowPage(drask::IsFeatureOpen(Feature::Siege) ? currentPage_ : Continent);
}

void WorldMapPanel::Back() {
  markerToHighlightAgain_ = nullptr;
  Close();
  SetTownButtonsHidden(false);
  CameraViews::Instance().moveToTownCam();
}

void WorldMapPanel::ShowPage(PageId selected) {
  currentPage_ = selected;
  for (int page = 0; page < PageCount; ++page) Show(pages[page].container, page == selected);
  pages[selected].tab->Select();
  stageList->ShowTabs(selected == Continent);
  stageList->DataChanged();
  SelectInStageList();
}

const MapMarker* WorldMapPanel::MarkerOf(StageId stage) const {
  const auto match = std::ranges::find(markers, stage, &MapMarker::stage);
  return match == markers.end() ? nullptr : *match;
}

void WorldMapPanel::HighlightNext(StageKind kind) {
  const auto nextMarker = std::ranges::find_if(markers, [kind](const MapMarker* marker) {
    return marker->stage.kind == kind && marker->CurrentStatus() == Status::Next;
  });
  if (nextMarker != markers.end()) HighlightMarker(**nextMarker);
}

void WorldMapPanel::HighlightMarker(const MapMarker& marker) {
  Page& page = pages[PageOf(marker.stage.kind)];
  const Placement& placement = Widget::Of(*marker.object).GetPlacement();
  const glm::vec2 middle = placement.position + placement.size / 2.0f;
  Widget& indicator = Widget::Of(*page.indicator);
  indicator.SetPosition(middle - indicator.GetPlacement().size / 2.0f);
  Show(page.indicator);
  page.view->StopMoving();
  page.view->SetContentPosition(page.view->OwnWidget().Bounds().Size() / 2.0f - middle);
  page.highlighted = &marker;
  SelectInStageList();
}

// Selects in the list the stage that is framed on the map.
void WorldMapPanel::SelectInStageList() {
  const auto match = std::ranges::find(markers, pages[currentPage_].highlighted);
  if (match == markers.end()) return;
  const auto item = static_cast<int>(match - markers.begin());
  // If the shown tab of the list doesn't contain the stage, shows one that does.
  for (int tab = 0; tab < std::ssize(stageList->tabs); ++tab)
    if (!stageList->tabs[stageList->ShownTab()].itemFilter(item) && stageList->tabs[tab].itemFilter(item))
      stageList->ShowTab(tab);
  stageList->Choose(item);
}

void WorldMapPanel::OpenPanelOf(const MapMarker& marker) {
  const StageId stage = marker.stage;
  if (stage.kind == StageKind::Siege && marker.CurrentStatus() == Status::Won)
    return;  // a won siege can't be fought again
  SoundManager::Instance()->SPlayUI();
  // For conquests and sieges, OnEnable highlights the next stage instead.
  const bool isSequential = stage.kind == StageKind::Conquest || stage.kind == StageKind::Siege;
  markerToHighlightAgain_ = isSequential ? nullptr : &marker;
  if (IsDungeon(stage.kind)) return OpenDungeonPanel(DungeonOf(stage.kind));
  OpenStagePanel(stage);
}

CardFace WorldMapPanel::CardFaceOf(const MapMarker& marker) const {
  using enum CardFace::Mark;
  constexpr CardFace::Mark kMarks[] = {Locked, None, New, Ticked};
  const Status status = marker.CurrentStatus();
  return {.picture = marker.picture ? marker.picture->Sprite() : Picture(),
          .text = ListTextOf(marker),
          .mark = kMarks[static_cast<size_t>(status)],
          .isDim = status == Status::Closed,
          .isSingleColourIcon = IsDungeon(marker.stage.kind)};
}

}  // namespace drask
