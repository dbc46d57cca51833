// A battle ends at once when the player leaves it, also in a frame in which it checks its own result.
#include "game/WholeGame.h"
#include "game/battle/Battles.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/waves/StatisticsManager.h"
#include "game/castle/CastleManager.h"
#include "game/modes/DungeonBattle.h"
#include "game/modes/Expedition.h"
#include "game/modes/TownDefense.h"
#include "game/roster/Parties.h"

namespace drask {
namespace {

constexpr int kWallArcher = 43;  // a hero of the wall: after its return there, the field is empty

class WayHomeTest : public WholeGame {
 protected:
  void SetUp() override {
    GameData record = Day(200);
    record.OnIntroTd = 0;
    record.frontTroopLevel = 60;
    HeroData& archer = record.heroDataList[kWallArcher];
    archer.isHave = true;
    for (const Party* party : {&kCastleParty, &kDungeonParty, &kTownParty})
      archer.placedIdx[party->firstDeck] = 0;
    Open(record);
  }
  void Begin(StageId stage) {
    if (stage.kind == StageKind::Town) battles->Prepare<TownDefense>(stage.number);
    else PrepareStage(stage);
    battles->Running()->Start();
  }
  void Win() {
    const auto killAll = [this] {
      std::vector<EnemyHpController*> enemies;
      spawner->EnemyContainer->CollectInChildren(enemies);
      for (EnemyHpController* enemy : enemies) enemy->ForceDeath();
    };
    ASSERT_TRUE(PassUntil([&] { return killAll(), battles->state() == Battle::State::Clear; }, 20));
  }
};

TEST_F(WayHomeTest, TheInterfaceIsShownAfterARetreatInAnyFrame) {
  constexpr int kFrames = 20;  // a second
  struct Case {
    const char* name;
    StageId stage;
    float seconds;  // from the battle's start, or from the win, until the player leaves
    bool isWon = false;
    std::function<void()> leave = [] { Battles::Instance().QuitWave(); };
  };
  const Case cases[] = {
      {"an event", {StageKind::Event, 1}, 4},
      {"the crypt", {StageKind::Crypt, 1}, 4},
      {"the town", {StageKind::Town, 1}, 4},
      {"a won raid, before its result", {StageKind::Raid, 1}, 1.1f, true},
      {"the crypt, for another save", {StageKind::Crypt, 1}, 4, false, [this] { data->BackupLoad(); }},
  };
  data->BackupSave();
  for (const Case& c : cases)
    for (int frame = 0; frame < kFrames; ++frame) {
      SCOPED_TRACE(fmt::format("{}, frame {}", c.name, frame));
      Begin(c.stage);
      if (c.isWon) Win();
      Pass(c.seconds + static_cast<float>(frame) / kFrames);
      ASSERT_FALSE(flow->isGameOver);
      c.leave();
      Pass(0.2f);
      ASSERT_TRUE(hud->CanvasMain->enabled());
      ASSERT_FALSE(flow->isGameOver);
    }
}

TEST_F(WayHomeTest, ManaRegeneratesInEveryKindOfBattle) {
  const auto manaReturns = [&] {
    CastleHpMpController& pools = *CastleManager::Instance()->hmController;
    pools.maxHp = pools.currentHp = 1'000'000'000;  // so that the castle doesn't fall
    Pass(1);
    pools.UseMp(pools.maxMp);
    Pass(7.5f);
    const int mana = pools.currentMp;
    Battles::Instance().QuitWave();
    Pass(3);
    return mana > 0;
  };
  Press(hud->WaveStartBtn);
  EXPECT_TRUE(manaReturns()) << "on a day at the castle";
  Begin({StageKind::Raid, 1});
  EXPECT_TRUE(manaReturns()) << "in a raid";
  Begin({StageKind::Town, 1});
  EXPECT_TRUE(manaReturns()) << "in the town";
}

TEST_F(WayHomeTest, DamageStatisticsAreKeptOnlyBetweenTheBattlesOfAFloor) {
  float& blows = StatisticsManager::Instance()->SumDmg[kWallArcher];
  Begin({StageKind::Crypt, 1});
  Battles::Instance().QuitWave();
  blows = 7;  // an arrow was still on its way
  Begin({StageKind::Crypt, 1});
  EXPECT_EQ(blows, 0);
  blows = 7;
  battles->Prepare<DungeonBattle>(StageId{StageKind::Crypt, 1}, 2);
  EXPECT_EQ(blows, 7);
}

TEST_F(WayHomeTest, TheStatisticsPanelAlwaysOpensOnTheDamageTab) {
  StatisticsManager& statistics = *StatisticsManager::Instance();
  for (int battle = 0; battle < 2; ++battle) {
    statistics.ShowStatistics();
    EXPECT_TRUE(statistics.DmgScroll->object->IsActive());
    EXPECT_TRUE(statistics.DmgBtn->IsSelected() && !statistics.DefenseBtn->IsSelected());
    Press(statistics.DefenseBtn);
    EXPECT_TRUE(statistics.DefScroll->object->IsActive());
    statistics.CloseStat();
  }
}

}  // namespace
}  // namespace drask
