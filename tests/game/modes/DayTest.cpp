// Battles at the castle, from the start button to the next day, and every way to leave them before they end.
#include "engine/ui/Selectable.h"
#include "game/WholeGame.h"
#include "game/battle/Battles.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/castle/CastleManager.h"
#include "game/core/UnitNames.h"
#include "game/market/ReceivedRewardsPanel.h"
#include "game/market/Wares.h"
#include "game/modes/DayDefense.h"
#include "game/modes/DaySkipOffer.h"
#include "game/modes/Expedition.h"
#include "game/modes/InfinityDefense.h"
#include "game/modes/SetGameOverUI.h"
#include "game/modes/SetInfinityRewardUI.h"
#include "game/modes/SetRewardPanel.h"
#include "game/offers/MithrilOffer.h"
#include "game/quests/QuestManager.h"
#include "game/roster/ArrangePoints.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/DeckPanel.h"
#include "game/skills/HeroSkills.h"
#include "game/stats/StatLevels.h"
#include "game/troops/TroopUpgrades.h"
#include "game/ui/BuyPanel.h"
#include "game/ui/PlaySpeed.h"

namespace drask {
namespace {

using State = Battle::State;
constexpr int kFirstRandomDay = 526;

class DayTest : public WholeGame {
 protected:
  // Kills every enemy as soon as it appears on the field.
  void Win() {
    const auto isOver = [&] { return battles->state() == State::Clear; };
    for (int i = 0; i < 1000 && !isOver(); ++i) {
      for (engine::Object* group : spawner->EnemyContainer->Children())
        for (engine::Object* enemy : group->Children())
          if (auto* health = enemy->Get<EnemyHpController>(); health && health->currentHp > 0)
            health->ForceDeath();
      Pass(0.5f);
    }
    ASSERT_TRUE(isOver());
  }
  void Lose() {
    Battles::Instance().GameOver();
    Pass(3);
  }
  void Leave() {
    Press(hud->OptionBtn);
    Pass(0.3f);
    Press(options->WaveQuitBtn);
  }
  // The castle view must be as before the battle: one press starts the next day.
  void ExpectReady(const std::string& after) {
    Pass(3);
    EXPECT_EQ(battles->state(), State::Wait) << after;
    EXPECT_EQ(spawner->EnemyContainer->ChildCount(), 0u) << after;
    EXPECT_FALSE(flow->isGaming || flow->isGameOver || battles->Running()) << after;
    EXPECT_EQ(world->clock.Scale(), 1) << after;
    EXPECT_FALSE(dialogs->InfoAlertText->object->IsActive()) << after << ": the day is still announced";
    CastleHpMpController& castle = *CastleManager::Instance()->hmController;
    castle.GetTrueDamage(10);  // by an arrow that was still in the air
    EXPECT_EQ(castle.currentHp, castle.maxHp) << after;
    Press(hud->WaveStartBtn);
    Pass(0.5f);
    EXPECT_TRUE(flow->isGaming) << after << ": the start button is dead";
  }
};

TEST_F(DayTest, TheFirstDayCannotStartWithoutUnits) {
  Open(GameData{});
  Press(hud->WaveStartBtn);
  Pass(1);
  EXPECT_FALSE(flow->isGaming);
  EXPECT_TRUE(dialogs->AlertObject->IsActive());
  TroopUpgrades::Instance().CastleTroopUpgrade();
  ExpectReady("the first archer");
}

TEST_F(DayTest, AWonDayPaysWhenItsPanelCloses) {
  Open(40);
  const float before = wallet->mithril;
  Press(hud->WaveStartBtn);
  Win();
  EXPECT_EQ(QuestManager::Instance()->QuestDailyCount, 1);
  EXPECT_EQ(levels->GetDay(), 41);
  EXPECT_EQ(Stored().day2, 41);
  EXPECT_EQ(wallet->mithril, before);
  Press(results->ConquerRewardPanel->CloseBtn);
  Click(*results->ConquerRewardPanel->CloseBtn->object);  // a second, hasty click
  EXPECT_EQ(wallet->mithril, before + 40 * 250);
  EXPECT_EQ(wallet->gem, 3);
  EXPECT_EQ(Stored().gem, 3);
  EXPECT_EQ(GemsForWin(1200), 7) << "the most that a day pays";
  ExpectReady("a won day");
}

TEST_F(DayTest, TheArchersCheerWhenTheLastEnemyFalls) {
  GameData record = Day(5);
  record.castleTroopLevel = 10;
  Open(record);
  Press(hud->WaveStartBtn);
  Win();
  const auto& archers = FieldUnits::Instance().CastleTroopContainer->Children();
  ASSERT_FALSE(archers.empty());
  for (const engine::Object* archer : archers)
    EXPECT_EQ(archer->Get<engine::Animator>()->State(), UnitNames::ANIM_CHEER);
}

TEST_F(DayTest, LateDamageToTheCastleDoesNotLoseAWonDay) {
  Open(40);
  Press(hud->WaveStartBtn);
  Pass(4);
  CastleHpMpController& castle = *CastleManager::Instance()->hmController;
  castle.currentHp = castle.maxHp = 1'000'000'000;  // the castle survives until then
  spawner->phaseIdx = 1000;                         // no further enemies come
  ASSERT_TRUE(PassUntil([&] { return battles->Running()->areAllSpawned; }, 20));
  std::vector<EnemyHpController*> enemies;
  spawner->EnemyContainer->CollectInChildren(enemies);
  ASSERT_FALSE(enemies.empty());
  for (EnemyHpController* enemy : enemies) enemy->ForceDeath();
  Pass(0.5f);
  castle.GetTrueDamage(1'000'000'000);  // by an arrow that was still in the air
  Pass(3);
  EXPECT_EQ(battles->state(), State::Clear);
}

TEST_F(DayTest, AnUnclaimedRewardIsKeptWhenTheGameIsClosed) {
  Open(40);
  const float before = wallet->mithril;
  Press(hud->WaveStartBtn);
  Win();
  for (int start = 0; start < 2; ++start) {
    Reopen();
    EXPECT_EQ(wallet->mithril, before + 40 * 250);
    EXPECT_EQ(wallet->gem, 3);
  }

  levels->SetDay(60);
  InfinityDefense::InfiStart(0);
  Pass(1);
  Lose();
  const auto reward = static_cast<float>(PanelOf<SetInfinityRewardUI>()->myth);
  ASSERT_GT(reward, 0);
  Reopen();
  EXPECT_EQ(wallet->mithril, before + 40 * 250 + reward);
}

TEST_F(DayTest, AnOlderDayPaysItsOwnMithrilAndNoGems) {
  Open(40);
  hud->DifficultySlider->SetValue(12);
  stats->GoldEarnLv = 20;
  Press(hud->WaveStartBtn);
  Win();
  const float before = wallet->mithril;
  Press(results->ConquerRewardPanel->CloseBtn);
  EXPECT_EQ(wallet->mithril, before + 12 * 250 * 1.2f);
  EXPECT_EQ(wallet->gem, 0);
  EXPECT_EQ(levels->GetDay(), 40);
  EXPECT_EQ(hud->DifficultySlider->Value(), 40);  // today is next, not the older day again
}

// Some battles change the day while they run. It is restored after every end, also if the program is closed.
TEST_F(DayTest, TheDayCounterIsRightAfterEveryEndOfABattle) {
  const std::pair<const char*, std::function<void()>> starts[] = {
      {"day", [&] { Press(hud->WaveStartBtn); }},
      {"repeat", [&] { Press(hud->RepeatDefenseBtn); }},
      {"skip",
       [&] {
         Press(DaySkipOffer::Instance().WaveSkipBtn);
         Pass(0.3f);
         Press(DaySkipOffer::Instance().Skip2Btn);
       }},
  };
  const std::pair<const char*, std::function<void()>> ends[] = {
      {"left at once", [&] { Leave(); }},  // while the battle still starts
      {"left", [&] { Pass(4), Leave(); }},
      {"lost", [&] { Pass(4), Lose(), Press(results->GameOverUI->RestartBtn); }},
      {"closed", [&] { Pass(4), Reopen(); }},
      {"lost and closed", [&] { Pass(4), Lose(), Reopen(); }},
      {"won", [&] { Win(), Press(results->ConquerRewardPanel->CloseBtn); }},
      {"won and closed", [&] { Win(), Reopen(); }},
  };
  for (const auto& [start, begin] : starts)
    for (const auto& [end, finish] : ends) {
      const std::string name = fmt::format("{} {}", start, end);
      Open(30, 100);
      begin();
      Pass(0.4f);
      ASSERT_TRUE(flow->isGaming) << name;
      finish();
      const bool isWon = name.find("won") != std::string::npos;
      const bool isSkip = name.starts_with("skip"), isRepeat = name.starts_with("repeat");
      EXPECT_EQ(levels->GetDay(), 30 + (isWon && !isRepeat ? isSkip ? 11 : 1 : 0)) << name;
      EXPECT_EQ(wallet->gem, (isSkip ? 55 : 100) + (isWon && !isRepeat ? 3 : 0)) << name;
      ExpectReady(name);
    }
}

// Buying these three bonuses sends no event: the units have to read them when the next battle begins.
TEST_F(DayTest, NewStatBonusesApplyInTheNextBattle) {
  constexpr int kMage = 45;
  GameData record = Day(60);
  record.userLevel = 500;
  record.frontTroopLevel = record.castleTroopLevel = record.castleLevel = 60;
  record.heroDataList[kMage].isHave = true;
  record.heroDataList[kMage].placedIdx[0] = 0;
  struct Force {
    float armor, bossDamage, coolDown;
  };
  const auto force = [] {
    const FieldUnits& units = FieldUnits::Instance();
    return Force{units.TroopContainer->Children().front()->Get<StatController>()->finalArmor,
                 units.CastleTroopContainer->Children().front()->Get<StatController>()->bossDamage,
                 units.heroTroop[0]->Get<HeroSkills>()->Skills().front()->coolTime};
  };
  for (const bool isRepeat : {false, true}) {
    SCOPED_TRACE(isRepeat ? "repeat" : "today");
    Open(record);
    const Force before = force();
    StatLevels& stats = StatLevels::Instance();
    stats.FrontTroopDefenseUp(/*buysAll=*/true);
    stats.BossDamageUp(/*buysAll=*/true);
    stats.SkillCoolDown(/*buysAll=*/true);
    Press(isRepeat ? hud->RepeatDefenseBtn : hud->WaveStartBtn);
    Pass(0.5f);
    ASSERT_TRUE(flow->isGaming);
    const Force after = force();
    EXPECT_FLOAT_EQ(after.armor, before.armor * 1.5f);
    EXPECT_FLOAT_EQ(after.bossDamage, before.bossDamage * 1.3f);
    EXPECT_FLOAT_EQ(after.coolDown, before.coolDown * 0.8f);
  }
}

// During this repeat the day counter is one day lower, on a day on which potions are still locked.
TEST_F(DayTest, TheHpPotionButtonStaysAfterALevelUpInARepeatedDay) {
  Open(51);
  Press(hud->RepeatDefenseBtn);
  ASSERT_TRUE(hud->HpPotionBtn->object->IsActive());
  levels->EarnExp(1e9f);
  EXPECT_TRUE(hud->HpPotionBtn->object->IsActive());
}

TEST_F(DayTest, EnemyLevelsGrowFasterOnLaterDays) {
  const std::pair<int, int> levels[] = {{999, 610}, {1000, 612}, {3000, 4612}, {9000, 22613}, {20000, 66613}};
  for (const auto& [day, level] : levels)
    EXPECT_EQ(EnemySpawner::LevelOnDayWithRandomEnemies(day), level) << "day " << day;
}

TEST_F(DayTest, TheDayCounterIsRestoredWhenAnotherBattleReplacesARepeatedDay) {
  Open(30);
  Press(hud->RepeatDefenseBtn);
  Pass(0.4f);
  ASSERT_EQ(levels->GetDay(), 29);
  PrepareStage({StageKind::Conquest, 1});
  EXPECT_EQ(levels->GetDay(), 30);
  wallet->EarnGem(7);
  data->LocalMainSave();
  EXPECT_EQ(Stored().gem, 7);
  EXPECT_EQ(data->refusedSaves, 0);
}

TEST_F(DayTest, ArchersStandOnTheWallAgainRightAfterADefeat) {
  Open(30);
  wallet->mithril = 1000;
  TroopUpgrades::Instance().CastleTroopUpgrade();
  Press(hud->WaveStartBtn);
  Pass(1);
  std::vector<glm::vec3> posts;
  for (const auto& archer : TroopOrders::Instance().ArcherTroop) posts.push_back(archer->Position());
  ASSERT_FALSE(posts.empty());
  Lose();
  Pass(2);  // the castle has sunk, and its archers with it
  EXPECT_LT(TroopOrders::Instance().ArcherTroop[0]->Position().y, posts[0].y - 1);
  results->GameOverUI->RestartBtn->Click();
  for (size_t i = 0; i < posts.size(); ++i)
    EXPECT_LT(glm::distance(TroopOrders::Instance().ArcherTroop[i]->Position(), posts[i]), 0.01f) << i;
}

TEST_F(DayTest, ArchersOnTheWallCannotBeKilled) {
  Open(30);
  wallet->mithril = 1000;
  TroopUpgrades::Instance().CastleTroopUpgrade();
  Press(hud->WaveStartBtn);
  Pass(1);
  ASSERT_FALSE(TroopOrders::Instance().ArcherTroop.empty());
  for (const auto& archer : TroopOrders::Instance().ArcherTroop) {
    auto& health = *archer->Get<HPController>();
    health.GetDamage(1e9f, 0);
    health.GetTruePercentDamage(100);
    health.Poisoning(100);
  }
  Pass(3);
  for (const auto& archer : TroopOrders::Instance().ArcherTroop) EXPECT_TRUE(archer->IsActive());
}

TEST_F(DayTest, ARandomDayKeepsItsEnemiesUntilItIsWon) {
  Open(kFirstRandomDay);
  Press(hud->WaveStartBtn);
  Pass(1);
  const auto first = spawner->randMon;
  EXPECT_GT(std::ranges::count_if(first, [](int group) { return group != 0; }), 0);
  Lose();
  Press(results->GameOverUI->RestartBtn);
  Pass(3);
  Press(MithrilOffer::Instance().meCloseBtn);  // of the offer that follows a late defeat
  Press(hud->WaveStartBtn);
  Pass(1);
  EXPECT_EQ(spawner->randMon, first);
  Win();
  Press(results->ConquerRewardPanel->CloseBtn);
  EXPECT_EQ(spawner->exRandMon, first);
  Pass(3);
  Press(hud->WaveStartBtn);
  Pass(1);
  EXPECT_NE(spawner->randMon, first);
}

TEST_F(DayTest, TheDayBannerDoesNotCoverTheDraskAlert) {
  Open(kFirstRandomDay);
  Press(hud->WaveStartBtn);
  ASSERT_TRUE(PassUntil([&] { return dialogs->InfoAlertText->object->IsActive(); }, 3));
  ASSERT_TRUE(spawner->DraskAlert->IsActive());
  const engine::Area banner = engine::Widget::Of(*dialogs->InfoAlertText->object).Bounds();
  const engine::Area news = engine::Widget::Of(*spawner->DraskAlert).Bounds();
  EXPECT_TRUE(banner.min.y >= news.max.y || news.min.y >= banner.max.y);
}

TEST_F(DayTest, NewsAndBannersCanBeReadAtAnyPlaySpeed) {
  Open(kFirstRandomDay);
  PlaySpeed& speed = PlaySpeed::Instance();
  speed.TimeScalerType = 2, speed.playSpeed = 3;
  Press(hud->WaveStartBtn);
  ASSERT_TRUE(PassUntil([&] { return dialogs->InfoAlertText->object->IsActive(); }, 3));
  Pass(1.5f);
  EXPECT_TRUE(dialogs->InfoAlertText->object->IsActive());
  EXPECT_TRUE(spawner->DraskAlert->IsActive());
  Pass(3);
  EXPECT_FALSE(dialogs->InfoAlertText->object->IsActive());
  EXPECT_FALSE(spawner->DraskAlert->IsActive());
}

TEST_F(DayTest, ADefeatAfterDay500OffersMithrilButNotTwiceInARow) {
  struct Case {
    int day;
    bool isOffered;
  };
  for (const Case& c : {Case{499, false}, Case{510, true}}) {
    Open(c.day);
    for (const bool isOffered : {c.isOffered, false}) {  // the second defeat follows at once
      Press(hud->WaveStartBtn);
      Pass(1);
      Lose();
      Press(results->GameOverUI->RestartBtn);
      Pass(1);
      ASSERT_EQ(MithrilOffer::Instance().MithrilEvent->IsActive(), isOffered) << c.day;
      if (!isOffered) continue;
      const float before = wallet->mithril;
      BuyPanel* question = PanelOf<BuyPanel>();
      Press(MithrilOffer::Instance().mePurchaseBtn1);
      Press(question->BuyDenyBtn);
      EXPECT_FALSE(question->IsOpen());
      EXPECT_EQ(wallet->mithril, before);
      Press(MithrilOffer::Instance().mePurchaseBtn1);
      Press(question->BuyAcceptBtn);
      EXPECT_EQ(wallet->mithril, before + 2400.0f * 510);
      EXPECT_EQ(Stored().mithril, wallet->mithril);
      EXPECT_FALSE(MithrilOffer::Instance().MithrilEvent->IsActive());
    }
  }
}

// The player can take only one product of the store each day.
TEST_F(DayTest, TheMithrilOfferCountsAsTheDailyStoreProduct) {
  Open(510);
  world->services->store.allowsOnlyOneProductADay = true;
  const auto lose = [this] {
    Press(hud->WaveStartBtn);
    Pass(1);
    Lose();
    Press(results->GameOverUI->RestartBtn);
    Pass(1);
    return MithrilOffer::Instance().MithrilEvent->IsActive();
  };
  BuyProduct(ProductId::JokerPack0);
  Press(PanelOf<BuyPanel>()->BuyAcceptBtn);
  Press(PanelOf<ReceivedRewardsPanel>()->ok);
  EXPECT_FALSE(lose()) << "offered although today's store product is already taken";
  now += 24 * 3600;
  ASSERT_TRUE(lose()) << "not offered on the next day";
  Press(MithrilOffer::Instance().mePurchaseBtn2);
  EXPECT_THAT(PanelOf<BuyPanel>()->BuyContents->Text(), testing::HasSubstr("one gift for today"));
  Press(PanelOf<BuyPanel>()->BuyAcceptBtn);
  EXPECT_TRUE(HasPurchasedInStoreToday());
}

// If the deck's panel were closed during a battle, it would move the camera back to the castle.
TEST_F(DayTest, NoBattleStartsWhileTheDeckPanelIsOpen) {
  Open(60);
  PanelOf<DeckPanel>()->Open();
  Click(*hud->RepeatDefenseBtn->object);
  Click(*DaySkipOffer::Instance().WaveSkipBtn->object);
  InfinityDefense::InfinityCheckPoint();  // in a wide window, the slots don't cover the button for it
  Pass(1);
  EXPECT_FALSE(battles->Running() || DaySkipOffer::Instance().WaveSkipPanel->IsActive());
}

TEST_F(DayTest, TheDeckPanelCannotOpenInTheFrameInWhichABattleStarts) {
  Open(60);
  Click(*hud->WaveStartBtn->object);
  ASSERT_TRUE(battles->Running());
  world->Find<ArrangePoints>()->tapAreas[0]->Get<engine::Selectable>()->onSelect.Call();
  EXPECT_FALSE(PanelOf<DeckPanel>()->IsOpen());
}

// Otherwise the day could be lost behind the options, or be won and lose its reward by "Retreat".
TEST_F(DayTest, OpeningTheOptionsPausesABattleThatHasJustStarted) {
  for (const auto& [day, frames] : {std::pair(31, 0), {31, 1}, {kFirstRandomDay, 0}}) {
    Open(day);
    Press(hud->WaveStartBtn);
    for (int i = 0; i < frames; ++i) world->Advance(0.03f);
    Click(*hud->OptionBtn->object);
    Pass(0.3f);
    EXPECT_EQ(world->clock.Scale(), 0) << "day " << day << ", options opened after " << frames << " frames";
  }
}

TEST_F(DayTest, LoadingABackupDuringABattleEndsTheBattle) {
  for (const auto& start : {&Hud::WaveStartBtn, &Hud::RepeatDefenseBtn}) {
    Open(15);
    levels->SetDay(10);
    data->BackupSave();
    levels->SetDay(15);
    Press(hud->*start);
    Pass(5);
    data->BackupLoad();
    Pass(0.2f);
    Press(dialogs->OkDialog->ok);
    EXPECT_EQ(levels->GetDay(), 10);
    wallet->EarnGem(7);
    data->LocalMainSave();
    EXPECT_EQ(Stored().gem, 7) << "the restored game must be saved again";
    ExpectReady("a restore");
  }
}

}  // namespace
}  // namespace drask
