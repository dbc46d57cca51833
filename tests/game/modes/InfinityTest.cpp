// The infinity mode, from the switch above the start button to the result panel.
#include "game/WholeGame.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/castle/CastleManager.h"
#include "game/modes/Expedition.h"
#include "game/modes/InfinityDefense.h"
#include "game/modes/InfinityScreen.h"
#include "game/modes/SetInfinityRewardUI.h"
#include "game/services/GamesServiceManager.h"
#include "game/stages/StageProgress.h"
#include "game/views/StartPanel.h"

namespace drask {
namespace {

class InfinityTest : public WholeGame {
 protected:
  bool IsRunning() const { return dynamic_cast<InfinityDefense*>(battles->Running()) != nullptr; }
  InfinityDefense& Run() { return dynamic_cast<InfinityDefense&>(*battles->Running()); }
  void KillEnemies() {
    for (engine::Object* group : spawner->EnemyContainer->Children())
      for (engine::Object* enemy : group->Children())
        if (auto* health = enemy->Get<EnemyHpController>(); health && health->currentHp > 0)
          health->ForceDeath();
  }
  void PlayTo(int day) {
    for (int i = 0; i < 1000 && Run().Day() < day; ++i) {
      KillEnemies();
      Pass(0.5f);
    }
    ASSERT_EQ(Run().Day(), day);
  }
  std::string Level() const { return spawner->EnemyLvText->Text(); }
};

TEST_F(InfinityTest, AnInfinityRunLastsUntilTheCastleFallsAndThenPays) {
  Open(60);
  Press(StartPanel::Instance()->DefenseModeBtn);
  Pass(0.2f);
  EXPECT_FALSE(hud->WaveStartBtn->object->IsActive());
  Press(InfinityScreen::Instance()->InfinityStartBtn);
  Pass(1);
  ASSERT_TRUE(IsRunning()) << "without a checkpoint, the run must start without a question";
  EXPECT_EQ(Level(), "10");
  PlayTo(3);
  EXPECT_TRUE(PassUntil([&] { return Level() == "30"; }, 10))
      << "the enemy level must rise with the first group of the day";
  EXPECT_TRUE(InfinityScreen::Instance()->InfinityWaveText->Text().starts_with("3"));

  Pass(3);  // dead enemies are counted when they disappear
  const int kills = spawner->NumDeathEnemy;
  EXPECT_GT(kills, 5);
  ASSERT_TRUE(PassUntil([&] { return flow->isGameOver; }, 600)) << "the castle never fell";
  const int day = Run().Day();
  Pass(3);
  ASSERT_TRUE(PanelOf<SetInfinityRewardUI>()->object->IsActive());
  EXPECT_EQ(PanelOf<SetInfinityRewardUI>()->InfinityDays->Text(), std::to_string(day));
  EXPECT_EQ(Stored().MaxInfStage2, day);

  const float before = wallet->mithril;
  const auto reward = static_cast<float>(PanelOf<SetInfinityRewardUI>()->myth);
  Press(PanelOf<SetInfinityRewardUI>()->RewardBtn);
  Pass(3);
  EXPECT_EQ(wallet->mithril, before + reward);
  EXPECT_EQ(Stored().mithril, before + reward) << "the reward must be stored at once";
  EXPECT_EQ(levels->GetDay(), 60);
  EXPECT_FALSE(battles->Running());
  Press(InfinityScreen::Instance()->InfinityStartBtn);  // the start panel still offers the mode
  EXPECT_TRUE(IsRunning());
}

TEST_F(InfinityTest, TheInfinityDayIsHiddenInOtherBattles) {
  Open(60);
  const engine::Object& days = *InfinityScreen::Instance()->InfinityWaveText->object;
  Press(StartPanel::Instance()->DefenseModeBtn);
  Pass(0.2f);
  EXPECT_TRUE(days.IsActive());
  PrepareStage({StageKind::Conquest, 1});
  battles->Running()->Start();
  EXPECT_FALSE(days.IsActive());
}

TEST_F(InfinityTest, ACheckpointPaysOnceAndMayBeBought) {
  Open(60, 100);
  for (const int gems : {120, 120}) {
    InfinityDefense::InfiStart(18);
    PlayTo(20);
    EXPECT_EQ(wallet->gem, gems);
    EXPECT_THAT(std::string(dialogs->AlertText->Text()), testing::EndsWith("\nReceived: Gem 20"));
    EXPECT_EQ(StageProgress::Instance()->infinityCriteria2, 1);
    EXPECT_EQ(StageProgress::Instance()->MaxInfStage2, 20);
    EXPECT_EQ(GamesServiceManager::Instance()->BestWaveOnLeaderboard(), 20);
    battles->QuitWave();
    Pass(1);
  }

  struct Answer {
    int gems;
    bool accepts, starts;
    int stage, gemsAfter;
  };
  for (const Answer& c :
       {Answer{120, true, true, 20, 90}, {120, false, true, 0, 120}, {29, true, false, 0, 29}}) {
    wallet->gem = c.gems;
    InfinityDefense::InfinityCheckPoint();
    Pass(0.2f);
    ASSERT_FALSE(battles->Running()) << "the run started before the player answered";
    Press(c.accepts ? dialogs->OkCancelDialog->ok : dialogs->OkCancelDialog->cancel);
    Pass(0.2f);
    EXPECT_EQ(wallet->gem, c.gemsAfter);
    ASSERT_EQ(battles->Running() != nullptr, c.starts);
    if (!c.starts) continue;
    EXPECT_EQ(Run().infinityStage, c.stage);
    battles->QuitWave();
    Pass(1);
  }
}

TEST_F(InfinityTest, AStageByStageRunWaitsUntilAllEnemiesAreDead) {
  Open(60);
  battles->Prepare<InfinityDefense>(2, InfinityDefense::Pace::StageByStage).Start();
  Pass(1);
  EXPECT_EQ(Level(), "15");
  CastleManager::Instance()->hmController->currentHp = 1'000'000'000;  // the castle must not fall
  Pass(40);
  EXPECT_EQ(Run().infinityStage, 2);
  KillEnemies();
  Pass(4);
  EXPECT_EQ(Run().infinityStage, 3);
  EXPECT_EQ(Level(), "22");
}

}  // namespace
}  // namespace drask
