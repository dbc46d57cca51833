// The notice and the ranking, which the option panel opens.
#include "game/WholeGame.h"
#include "game/battle/RunForLive.h"
#include "game/core/GameFlow.h"
#include "game/core/GameSignals.h"
#include "game/services/GamesServiceManager.h"
#include "game/session/NoticePanel.h"
#include "game/session/RankingPanel.h"

namespace drask {
namespace {

class NoticeTest : public WholeGame {};

TEST_F(NoticeTest, SeasonNewsIsShownOnlyIfDay5OfTheFirstSeasonWasReached) {
  for (const int firstSeasonDay : {4, 5}) {
    GameData record = Day(9);
    record.day = firstSeasonDay;
    record.isGetSeasonRankingReward = true;  // else its reward panel would cover the notice
    Open(record);
    Press(hud->OptionBtn);
    Pass(0.1f);
    Press(options->NoticeBtn);
    Pass(0.1f);
    const NoticePanel& notice = *PanelOf<NoticePanel>();
    ASSERT_TRUE(notice.IsOpen());
    const std::string& text = notice.Contents->Text();
    EXPECT_EQ(text.starts_with("-  ") && text.ends_with("\n"), firstSeasonDay > 4);
    EXPECT_EQ(std::ranges::count(text, '\n'), firstSeasonDay > 4 ? 6 : 0);
    EXPECT_FALSE(notice.HomePage->object->IsActive()) << "the game has no home page";
    Press(notice.Ok);
    EXPECT_FALSE(notice.IsOpen());
    data->LocalMainSave();
    EXPECT_EQ(Stored().isOpened, 2500);
  }
}

TEST_F(NoticeTest, TheRankingPanelShowsThePlayersBestScores) {
  engine::FileStorage account(home.path / "account");
  account.Write("board-infinity-wave", [] { return std::string("a lot"); });
  account.Flush();
  Open(9);
  Pass(0.2f);
  GamesServiceManager::Instance()->ReportLbDay(34);
  Press(hud->OptionBtn);
  Pass(0.1f);
  Press(options->LeaderboardBtn);
  Pass(0.1f);
  const RankingPanel& ranking = *PanelOf<RankingPanel>();
  ASSERT_TRUE(ranking.IsOpen());
  EXPECT_EQ(ranking.bestDay->Text(), "34");
  EXPECT_EQ(ranking.bestInfinity->Text(), "-") << "a stored text that is no number must not count as a score";
  EXPECT_GT(GamesServiceManager::Instance()->IdText->Text().size(), std::string("ID- ").size());
}

TEST_F(NoticeTest, ASocialNetworkPageOverTheGamePausesIt) {
  Open(9);
  world->services->social.onGameCovered(true);
  EXPECT_EQ(world->clock.Scale(), 0);
  world->services->social.onGameCovered(false);
  EXPECT_EQ(world->clock.Scale(), 1);
}

// It runs across the field, and stands still while the player is in the town.
TEST_F(NoticeTest, AnEnemyRunsAwayAfterAWonDay) {
  Open(9);
  const engine::Object* runaway = world->Find<RunForLive>()->object;
  GameSignals& signals = GameSignals::Instance();
  signals.playerLeftBattle.Call();
  EXPECT_FALSE(runaway->IsActive()) << "no day was won yet";
  signals.dayWon.Call(9);
  signals.playerLeftBattle.Call();
  Pass(1.5f);
  const float before = runaway->Position().z;
  Pass(2);
  EXPECT_NEAR(runaway->Position().z - before, 6, 0.3f);
  GameFlow::Instance().shownView = View::Town;
  const glm::vec3 pausedPosition = runaway->Position();
  Pass(1);
  EXPECT_EQ(runaway->Position(), pausedPosition);
  GameFlow::Instance().shownView = View::Castle;
  Pass(20);
  EXPECT_FALSE(runaway->IsActive());
}

}  // namespace
}  // namespace drask
