// The world map, which opens from the portal. It has markers for conquests, raids, events and dungeons on the
// continent, and for sieges on a page of their own. Markers show which stages are won and which come next.
#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "game/stages/StageId.h"
#include "game/ui/Panel.h"

namespace drask {

class CardList;
struct CardFace;

// Closing the map leads to the town.
void OpenWorldMap();

class MapMarker : public engine::Component {
 public:
  // Open: a raid, an event or a dungeon that can be entered; Next: the conquest or siege to win next.
  enum class Status : uint8_t { Closed, Open, Next, Won };

  StageId stage;  // for a dungeon, its first floor
  // Set by the builder; `picture`, `name` and `countdown` may be null.
  engine::Button* button = nullptr;
  engine::Image *disc = nullptr, *picture = nullptr;
  engine::Label* name = nullptr;
  engine::Object* countdown = nullptr;  // until an event opens again

  Status CurrentStatus() const;
  std::string Title() const;
  void Refresh();
};

class WorldMapPanel : public Panel {
 public:
  enum PageId : uint8_t { Continent, Sieges, PageCount };
  struct Page {
    engine::Object* container = nullptr;  // the object that holds the whole page
    engine::ScrollView* view = nullptr;
    engine::Object* indicator = nullptr;  // a frame around the highlighted marker
    engine::Button* tab = nullptr;
    const MapMarker* highlighted = nullptr;
  };

  // Set by the builder.
  std::array<Page, PageCount> pages;
  std::vector<MapMarker*> markers;
  engine::Object* siegeLock = nullptr;
  CardList* stageList = nullptr;           // the page's stages; a press highlights one on the map
  std::array<engine::Button*, 3> decks{};  // each selects a deck of heroes for the army
  engine::Label* conquestPower = nullptr;  // the selected army's combat power
  engine::Button* LineUpBtn = nullptr;

  void HighlightMarker(const MapMarker& marker);  // frames the marker and scrolls to it
  const MapMarker* MarkerOf(StageId stage) const;

  void OnCreate() override;
  void OnEnable() override;
  void OnFrame() override;
  void Refresh() override;
  void Back() override;

 private:
  void ShowPage(PageId selected);
  void HighlightNext(StageKind kind);
  void SelectInStageList();
  void OpenPanelOf(const MapMarker& marker);
  CardFace CardFaceOf(const MapMarker& marker) const;

  PageId currentPage_ = Continent;
  std::pair<bool, bool> areEventCountdownsRunning_;  // of the mithril event, and of the gem event
  // When the map reopens after a raid, an event or a dungeon: the marker of that stage.
  const MapMarker* markerToHighlightAgain_ = nullptr;
};

}  // namespace drask
