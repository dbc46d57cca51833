// The map behind the portal. Every stage away from the castle has its marker there: conquests, raids, events
// and dungeons on the continent, the sieges on a sheet of their own. It shows where the player has been and
// where he may go next.
#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "game/stages/StageId.h"
#include "game/ui/Panel.h"

namespace drask {

class CardList;
struct CardFace;

// From the portal, and on the way back from a battle. The way home leads into the town.
void OpenWorldMap();

class MapMarker : public engine::Component {
 public:
  enum class Standing : uint8_t { Closed, Open, Next, Won };

  StageId stage;  // a dungeon is its first floor
  // Set by the builder; the last three where there are any.
  engine::Button* button = nullptr;
  engine::Image *medal = nullptr, *face = nullptr;
  engine::Label* name = nullptr;
  engine::Object* rest = nullptr;  // an event's countdown

  Standing Now() const;
  std::string Title() const;
  void Refresh();
};

class WorldMapPanel : public Panel {
 public:
  enum Sheet : uint8_t { Continent, Sieges, Sheets };
  struct Page {
    engine::Object* home = nullptr;  // everything of it
    engine::ScrollView* view = nullptr;
    engine::Object* indicator = nullptr;  // around the marker that the player is pointed at
    engine::Button* tab = nullptr;
    const MapMarker* pointedAt = nullptr;
  };

  // Set by the builder.
  std::array<Page, Sheets> pages;
  std::vector<MapMarker*> markers;
  engine::Object* siegeLock = nullptr;
  CardList* shortCuts = nullptr;           // jump to a stage
  std::array<engine::Button*, 3> decks{};  // who marches
  engine::Label* conquestPower = nullptr;  // … and how strong they are
  engine::Button* LineUpBtn = nullptr;

  void PointAt(const MapMarker& marker);  // and scrolls it into sight
  const MapMarker* MarkerOf(StageId stage) const;

  void OnCreate() override;
  void OnEnable() override;
  void OnFrame() override;
  void Refresh() override;
  void Back() override;

 private:
  void ShowSheet(Sheet sheet);
  void PointAtNext(StageKind kind);
  void ChooseShortCut();
  void Press(const MapMarker& marker);
  CardFace FaceOf(const MapMarker& marker) const;

  Sheet shown_ = Continent;
  std::pair<bool, bool> eventsRest_;
  const MapMarker* visited_ = nullptr;  // a raid, an event or a dungeon: the player comes back to it
};

}  // namespace drask
