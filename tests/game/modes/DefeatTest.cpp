// Lost battles, and the return to the castle or the town.
#include "game/WholeGame.h"
#include "game/battle/units/FieldUnits.h"
#include "game/castle/CastleManager.h"
#include "game/core/Formations.h"
#include "game/modes/AwayBattle.h"
#include "game/modes/BattleStarts.h"
#include "game/modes/DayDefense.h"
#include "game/modes/Fields.h"
#include "game/modes/InfinityDefense.h"
#include "game/modes/InfinityScreen.h"
#include "game/modes/SetGameOverUI.h"
#include "game/modes/SetInfinityRewardUI.h"
#include "game/quests/QuestManager.h"
#include "game/views/StartPanel.h"

namespace drask {
namespace {

using State = Battle::State;

class DefeatTest : public WholeGame {
 protected:
  // Loses the battle, however strong the castle is.
  void Lose() {
    battles->GameOver();
    Pass(2.2f);
  }
};

TEST_F(DefeatTest, ALostDayCanBePlayedAgainWithAnIntactCastle) {
  Open(Day(30));  // the castle is still at its first level
  wallet->EarnGem(7);
  hud->WaveStartBtn->Click();
  ASSERT_TRUE(PassUntil([&] { return flow->isGameOver; }, 300));
  EXPECT_FALSE(flow->isGaming);
  Pass(3);
  ASSERT_TRUE(results->GameOverUI->object->IsActive());
  const CastleManager& castle = *CastleManager::Instance();
  EXPECT_LT(castle.CastleContainer->Position().y, -1) << "the lost castle must sink";
  EXPECT_EQ(Stored().gem, 0) << "a lost day saves nothing";

  results->GameOverUI->RestartBtn->Click();
  Pass(3);
  EXPECT_FALSE(results->GameOverUI->object->IsActive());
  EXPECT_FALSE(flow->isGameOver);
  EXPECT_TRUE(flow->isCastleMode());
  EXPECT_EQ(battles->state(), State::Wait);
  EXPECT_EQ(levels->GetDay(), 30);
  EXPECT_EQ(spawner->EnemyContainer->ChildCount(), 0u);
  EXPECT_EQ(castle.CastleContainer->Position(), glm::vec3(0));
  EXPECT_EQ(castle.hmController->currentHp, castle.hmController->maxHp);
  EXPECT_EQ(views->MainCamera->shakeOffset, glm::vec3(0));

  ASSERT_TRUE(hud->WaveStartBtn->IsInteractable());
  hud->WaveStartBtn->Click();
  EXPECT_TRUE(flow->isGaming);
  EXPECT_TRUE(PassUntil([&] { return flow->isGameOver; }, 300));
}

TEST_F(DefeatTest, ADefeatResetsTheChosenCameraView) {
  Open(Day(30));
  const auto view = [&] {
    hud->WaveStartBtn->Click();
    Pass(8);
    return std::pair(views->MainCamera->fieldOfView, views->MainCamera->object->Position());
  };
  const auto usualView = view();
  hud->ViewBtn1->Click();
  EXPECT_NE(views->MainCamera->fieldOfView, usualView.first);
  Lose();
  results->GameOverUI->RestartBtn->Click();
  Pass(3);
  const auto nextView = view();
  EXPECT_NEAR(nextView.first, usualView.first, 0.01f);
  EXPECT_LT(glm::distance(nextView.second, usualView.second), 0.01f);
}

TEST_F(DefeatTest, AllUnitsReturnToTheirPlacesAfterADefeat) {
  GameData record = Day(60);
  record.castleLevel = record.castleTroopLevel = record.frontTroopLevel = 60;
  for (int hero = 0; hero < 3; hero++) {
    record.heroDataList[16 + 13 * hero].isHave = true;  // one hero on the field and two on the wall
    record.heroDataList[16 + 13 * hero].placedIdx[0] = hero == 0 ? 4 : hero;
  }
  Open(record);
  const auto unitPositions = [] {
    std::map<std::string, std::vector<glm::vec3>> positions;
    const FieldUnits& units = FieldUnits::Instance();
    for (const auto& container : {units.CastleTroopContainer, units.TroopContainer, units.HeroContainer})
      for (const engine::Object* unit : container->Children())
        if (unit->IsActive()) positions[container->name].push_back(unit->Position());
    return positions;
  };
  Pass(8);  // the troop walks out
  const auto before = unitPositions();
  ASSERT_EQ(before.size(), 3u);
  hud->WaveStartBtn->Click();
  Pass(15);
  Lose();
  engine::Interface::Instance()->BackKey();  // as "Continue" does
  EXPECT_TRUE(PassUntil([&] { return unitPositions() == before; }, 30));
}

TEST_F(DefeatTest, EscapeClosesTheInfinityCheckpointQuestionWithoutStartingABattle) {
  GameData record = Day(60);
  record.infinityCriteria2 = 2;
  Open(record);
  StartPanel::Instance()->DefenseModeBtn->Click();
  InfinityScreen::Instance()->InfinityStartBtn->Click();
  ASSERT_TRUE(dialogs->OkCancelDialog->object->IsActive());
  engine::Interface::Instance()->BackKey();
  Pass(0.2f);
  EXPECT_FALSE(dialogs->OkCancelDialog->object->IsActive());
  EXPECT_FALSE(battles->Running());
  InfinityScreen::Instance()->InfinityStartBtn->Click();
  Press(dialogs->OkCancelDialog->cancel);
  EXPECT_TRUE(dynamic_cast<InfinityDefense*>(battles->Running()));
}

TEST_F(DefeatTest, ALostInfinityRunIsRewardedAndSaved) {
  Open(Day(60));
  QuestManager* quests = QuestManager::Instance();
  quests->QuestDailyIndex = 4;
  battles->Prepare<InfinityDefense>(47).Start();
  spawner->NumDeathEnemy = 1000;
  wallet->SetMithril(0);
  stats->GoldEarnLv = 10;
  Lose();
  ASSERT_TRUE(PanelOf<SetInfinityRewardUI>()->object->IsActive());
  EXPECT_FALSE(results->GameOverUI->object->IsActive());
  EXPECT_EQ(PanelOf<SetInfinityRewardUI>()->InfinityDays->Text(), "48");
  EXPECT_EQ(PanelOf<SetInfinityRewardUI>()->KilledMonsters->Text(), "1000");
  EXPECT_EQ(PanelOf<SetInfinityRewardUI>()->myth, 220'000u);
  EXPECT_EQ(quests->QuestDailyCount, 1);
  EXPECT_EQ(Stored().MaxInfStage2, 48);
  EXPECT_EQ(Stored().infinityCriteria2, 2);

  PanelOf<SetInfinityRewardUI>()->RewardBtn->Click();
  EXPECT_EQ(wallet->GetMithril(), 220'000);
  EXPECT_FALSE(flow->isGameOver);
  EXPECT_FALSE(PanelOf<SetInfinityRewardUI>()->object->IsActive());
  EXPECT_FALSE(battles->Running());
}

TEST_F(DefeatTest, TheCastleSinksOnlyAfterALostDay) {
  struct Case {
    const char* command;
    bool isTownDefense, sinks, offersTown;
  };
  const Case cases[] = {{"DefenseMode", false, true, false},
                        {"DefenseMode", true, false, false},
                        {"ConquerMode", false, false, true},
                        {"RaidMode", false, false, true}};
  Open(Day(60));
  for (const Case& c : cases) {
    SCOPED_TRACE(c.command);
    BattleStarts::Instance().GameController(c.command);
    if (c.isTownDefense) battles->Prepare<AwayBattle>(State::TownGuard, fields::Town());
    else if (c.sinks) battles->Prepare<DayDefense>(60);
    hud->GoTownBtn->object->SetActive(false);
    Lose();
    EXPECT_EQ(CastleManager::Instance()->CastleContainer->Position().y < 0, c.sinks);
    EXPECT_EQ(hud->GoTownBtn->object->IsActiveSelf(), c.offersTown);
    BattleStarts::Instance().GameController("Restart");
    Pass(1);
    EXPECT_EQ(Formations::Instance().frontTroopCase, 0);
    EXPECT_EQ(flow->isTownMode(), !c.sinks);
  }
}

}  // namespace
}  // namespace drask
