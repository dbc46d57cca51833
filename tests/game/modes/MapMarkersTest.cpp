// The world map behind the portal: which stages are open, and what a press on their markers does.
#include "game/WholeGame.h"
#include "game/battle/Battles.h"
#include "game/core/GameConstants.h"
#include "game/modes/StagePanel.h"
#include "game/modes/WorldMapPanel.h"
#include "game/stages/Stage.h"
#include "game/stages/StageProgress.h"
#include "game/stages/StageTables.h"
#include "game/town/AdEnergyHandler.h"
#include "game/ui/CardList.h"
#include "game/ui/Dialogs.h"

namespace drask {
namespace {

using namespace engine;
using Status = MapMarker::Status;

class MapMarkersTest : public WholeGame {
 protected:
  static constexpr int kEnergy = 5;

  void OpenMap(const GameData& record) {
    Open(record);
    Wallet::Instance().EarnEnergy(kEnergy - Wallet::Instance().GetEnergy());
    map = PanelOf<WorldMapPanel>();
    stagePanel = PanelOf<StagePanel>();
    OpenWorldMap();
    Pass(0.1f);
  }
  static GameData Record(int day, int conquests = 0, int sieges = 0) {
    GameData record;
    record.day2 = day;
    record.frontTroopLevel = GameConstants::SeigeEntranceLevel;
    record.conquerClearedAt = conquests;
    record.seigeClearedAt = sieges;
    return record;
  }
  const MapMarker& Marker(StageId stage) { return *map->MarkerOf(stage); }
  // Whether a press on the stage's marker opens its panel.
  bool Opens(StageId stage) {
    map->HighlightMarker(Marker(stage));
    Press(Marker(stage).button);
    return stagePanel->IsOpen() && stagePanel->stage == stage;
  }
  bool MayEnter(StageId stage) {
    const bool may = Opens(stage) && stagePanel->enterButton->IsInteractable();
    stagePanel->Close();
    return may;
  }

  WorldMapPanel* map = nullptr;
  StagePanel* stagePanel = nullptr;
};

TEST_F(MapMarkersTest, ConquestMarkersShowWhichStagesAreWonNextOrClosed) {
  for (const int won : {9, 0, 4, kConquests}) {
    OpenMap(Record(120, won));
    for (const MapMarker* marker : map->markers) {
      if (marker->stage.kind != StageKind::Conquest) continue;
      const int number = marker->stage.number;
      EXPECT_EQ(marker->CurrentStatus(), number <= won       ? Status::Won
                                         : number == won + 1 ? Status::Next
                                                             : Status::Closed);
      EXPECT_EQ(marker->button->IsInteractable(), number <= std::min(won + 1, kConquests)) << number;
    }
  }
  EXPECT_EQ(Marker({StageKind::Conquest, kConquests + 1}).name->Text(), "Coming Soon!");
}

TEST_F(MapMarkersTest, ASecondPressInTheStageListOpensTheStage) {
  OpenMap(Record(120, 4));
  const auto choose = [&](int number) {
    const auto marker =
        std::ranges::find(map->markers, StageId{StageKind::Conquest, number}, &MapMarker::stage);
    map->stageList->onChoose(static_cast<int>(marker - map->markers.begin()));
  };
  choose(3);
  EXPECT_FALSE(stagePanel->IsOpen()) << "the first press must only show the stage on the map";
  choose(3);
  EXPECT_TRUE(stagePanel->IsOpen());
  stagePanel->Close();
  choose(6);
  choose(6);
  EXPECT_FALSE(stagePanel->IsOpen()) << "a locked stage was opened";
}

TEST_F(MapMarkersTest, RaidsAndEventsUnlockOnTheirDay) {
  OpenMap(Record(99));
  EXPECT_TRUE(Opens({StageKind::Raid, 1}));
  stagePanel->Close();
  EXPECT_FALSE(MayEnter({StageKind::Raid, 1}));
  EXPECT_FALSE(Marker({StageKind::Event, 1}).countdown->IsActive())
      << "a locked event must not show a countdown";
  EXPECT_TRUE(Opens({StageKind::Event, 1}));
  stagePanel->Close();
  EXPECT_FALSE(MayEnter({StageKind::Event, 1}));
  OpenMap(Record(200));
  EXPECT_TRUE(MayEnter({StageKind::Raid, 2}));
  EXPECT_FALSE(MayEnter({StageKind::Raid, 3}));
  EXPECT_FALSE(Opens({StageKind::Event, 1})) << "the event opened before its countdown ended";
  AdEnergyHandler::Instance()->mithrilEventCountdown.SetSecondsLeft(0.5);
  Pass(1);
  EXPECT_TRUE(MayEnter({StageKind::Event, 1}));
}

TEST_F(MapMarkersTest, OnlyTheNextSiegeCanBeEntered) {
  OpenMap(Record(200, 0, 3));
  Press(map->pages[WorldMapPanel::Sieges].tab);
  EXPECT_FALSE(Opens({StageKind::Siege, 3}));
  EXPECT_TRUE(MayEnter({StageKind::Siege, 4}));
  EXPECT_TRUE(Opens({StageKind::Siege, 5}));
  EXPECT_FALSE(stagePanel->enterButton->IsInteractable());

  GameData tooYoung = Record(200);
  tooYoung.frontTroopLevel--;
  OpenMap(tooYoung);
  Press(map->pages[WorldMapPanel::Sieges].tab);
  EXPECT_TRUE(Dialogs::Instance().OkDialog->object->IsActive());
  EXPECT_TRUE(map->pages[WorldMapPanel::Continent].container->IsActive());
  EXPECT_TRUE(map->pages[WorldMapPanel::Continent].tab->IsSelected());
}

TEST_F(MapMarkersTest, TheMapOffersEnergyWhenAStageCannotBePaid) {
  OpenMap(Record(200));
  Wallet::Instance().EarnEnergy(-kEnergy);
  ASSERT_TRUE(Opens({StageKind::Raid, 1}));
  Press(stagePanel->enterButton);
  Pass(0.1f);
  EXPECT_FALSE(stagePanel->IsOpen());
  EXPECT_TRUE(map->IsOpen());
  EXPECT_FALSE(Battles::Instance().Running());
  EXPECT_TRUE(Dialogs::Instance().OkCancelDialog->object->IsActive());
}

// At its end, a battle opens the panels again that were open when it began.
TEST_F(MapMarkersTest, TheMapReopensAfterABattleAndTheStagePanelAfterARaid) {
  for (const auto& [kind, comesBack] : {std::pair{StageKind::Conquest, false}, {StageKind::Raid, true}}) {
    OpenMap(Record(200));
    ASSERT_TRUE(Opens({kind, 1}));
    Press(stagePanel->enterButton);
    Click(*stagePanel->enterButton->object);  // a second, hasty click
    ASSERT_TRUE(PassUntil([] { return Battles::Instance().Running() != nullptr; }, 10));
    EXPECT_EQ(Wallet::Instance().GetEnergy(), kEnergy - (comesBack ? 2 : 1));
    const auto& panelsToReopen = Battles::Instance().Running()->panelsBefore;
    const auto willReopen = [&](const Panel* panel) {
      return std::ranges::any_of(panelsToReopen, [panel](const auto& open) { return open.Get() == panel; });
    };
    EXPECT_TRUE(willReopen(map));
    EXPECT_EQ(willReopen(stagePanel), comesBack);
  }
}

// This also holds when the map is opened for the first time, and in a window of any shape. The view never
// shows anything beyond the map's edges.
TEST_F(MapMarkersTest, TheMapOpensWithTheNextStageInTheMiddle) {
  constexpr int kInTheMiddle = 19;
  const auto expectFrame = [this] {
    ScrollView& view = *map->pages[WorldMapPanel::Continent].view;
    const Area frame = view.OwnWidget().Bounds(), content = view.Content().Bounds();
    EXPECT_TRUE(content.min.x <= frame.min.x && content.min.y <= frame.min.y);
    EXPECT_TRUE(content.max.x >= frame.max.x && content.max.y >= frame.max.y);
  };
  for (const glm::vec2 screen : {glm::vec2(1280, 720), glm::vec2(2560, 1080), glm::vec2(800, 1280)}) {
    SCOPED_TRACE(screen.x);
    Open(Record(120, kInTheMiddle - 1));
    Interface::Instance()->SetScreen(screen);
    map = PanelOf<WorldMapPanel>();
    const MapMarker& nextMarker = Marker({StageKind::Conquest, kInTheMiddle});
    for (int opening = 0; opening < 2; ++opening) {
      OpenWorldMap();
      Pass(0.1f);
      const Area frame = map->pages[WorldMapPanel::Continent].view->OwnWidget().Bounds();
      const glm::vec2 offset = Widget::Of(*nextMarker.object).Bounds().Middle() - frame.Middle();
      EXPECT_NEAR(offset.x, 0, 1);
      const bool isUpright = screen.y > screen.x;  // the map's whole height fits there
      EXPECT_TRUE(isUpright || std::abs(offset.y) < 1) << offset.y;
      expectFrame();
      map->Close();
    }
    OpenWorldMap();
    for (const glm::vec2 other : {glm::vec2(3440, 900), glm::vec2(600, 1500), screen}) {
      Interface::Instance()->SetScreen(other);
      Pass(0.1f);
      expectFrame();
    }
  }
}

TEST_F(MapMarkersTest, ClosingTheMapLeavesNoPanelOpen) {
  OpenMap(Record(200));
  Press(map->closeBtn);
  EXPECT_FALSE(map->IsOpen());
  EXPECT_FALSE(PanelStack::Instance()->Top());
}

}  // namespace
}  // namespace drask
