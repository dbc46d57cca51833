// The quests' goals and rewards, with and without the quest pass.
#include "game/WholeGame.h"
#include "game/core/BoxStock.h"
#include "game/core/Inventory.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Wallet.h"
#include "game/market/DailyRewards.h"
#include "game/market/QuestPassPopup.h"
#include "game/quests/QuestManager.h"
#include "game/quests/QuestPanel.h"
#include "game/roster/CastleDeck.h"
#include "game/services/OnlineServices.h"
#include "game/stages/StageProgress.h"
#include "game/text/Lang.h"
#include "game/ui/BuyPanel.h"

namespace drask {
namespace {

QuestManager& Quests() { return *QuestManager::Instance(); }

int Owned(RewardKind rewardKind) {
  const Wallet& wallet = Wallet::Instance();
  switch (rewardKind) {
    case RewardKind::Mithril:
      return static_cast<int>(wallet.mithril);
    case RewardKind::Gem:
      return wallet.gem;
    case RewardKind::MythicStone:
      return wallet.MythicStoneNum;
    case RewardKind::JokerCard:
      return wallet.heroJokerCard;
    case RewardKind::LegendBox:
      return BoxStock::Instance().numLegendBox;
    case RewardKind::LegendWeaponBox:
      return BoxStock::Instance().numLweaponBox;
    default:
      return static_cast<int>(Inventory::Instance()->stoneDatas.size());
  }
}

int StoredForPass(RewardKind rewardKind) {
  const StoredPassRewards& passRewards = Quests();
  switch (rewardKind) {
    case RewardKind::Mithril:
      return passRewards.StoredPassMithril;
    case RewardKind::Gem:
      return passRewards.StoredPassDia;
    case RewardKind::MythicStone:
      return passRewards.StoredPassMs;
    case RewardKind::JokerCard:
      return passRewards.StoredPassJc;
    case RewardKind::LegendBox:
      return passRewards.StoredPassLb;
    case RewardKind::LegendWeaponBox:
      return passRewards.StoredPassLwb;
    default:
      return static_cast<int>(passRewards.StoredPassGs.size());
  }
}

// Changes the game so that the quest counts `value`. Soul quests also need the step.
using Reach = std::function<void(int value, int step)>;
struct Expected {
  const char* name;
  int first;  // the quest's number
  Reach reach;
  std::vector<int> goals;
  std::vector<Reward> rewards;
  bool isEndless = false;
};

std::vector<Reward> Many(RewardKind rewardKind, std::vector<int> amounts) {
  std::vector<Reward> rewards;
  for (const int amount : amounts) rewards.push_back({rewardKind, amount});
  return rewards;
}
Reward Stone(int kind, int grade) {
  return {.kind = RewardKind::GuardianStone, .which = kind, .rareness = grade};
}

Reach Soul(bool CastleDeck::*hasSoul, int super) {
  return [=](int value, int step) {
    CastleDeck& souls = CastleDeck::Instance();
    if (step == 0) souls.*hasSoul = value;
    else (super < 3 ? souls.isGetSSoul[super] : souls.isGetSImpling) = value;
  };
}

std::vector<Expected> AllSteps() {
  using C = CastleDeck;
  PlayerProgress& levels = PlayerProgress::Instance();
  StageProgress& stages = *StageProgress::Instance();
  const auto to = [](int& source, int more = 0) {
    return [&source, more](int value, int) { source = value + more; };
  };
  const std::vector<int> hunts{10, 20, 100, 200, 500, 1000}, floors{3, 5, 7, 10};
  const std::vector<Reward> soul = Many(RewardKind::Mithril, {1'000'000, 2'000'000});
  return {
      {"melee", 3, to(levels.frontTroopLevel), {7, 103, 181, 250}, Many(RewardKind::Gem, {10, 50, 100, 150})},
      {"ranged", 4, to(levels.castleTroopLevel), {55, 131}, Many(RewardKind::Gem, {20, 100})},
      {"castle",
       5,
       to(levels.castleLevel),
       {22, 46, 118, 142, 168, 199, 250},
       Many(RewardKind::Gem, {10, 20, 30, 40, 50, 60, 100})},
      {"days",
       6,
       to(levels.day2),
       {50, 100, 150, 200},
       {{RewardKind::Gem, 25},
        {RewardKind::MythicStone, 5},
        {RewardKind::Gem, 25},
        {RewardKind::MythicStone, 5}},
       true},
      {"infinity", 7, to(stages.MaxInfStage2), {50, 100, 150}, Many(RewardKind::JokerCard, {1, 1, 1}), true},
      {"dungeons",
       8,
       to(Quests().QuestDgRepeatClearCount),
       {5, 10, 50, 100, 300, 500},
       Many(RewardKind::Gem, hunts)},
      {"crypt", 9, to(stages.clearedDg, 1), {5, 10, 15, 20}, Many(RewardKind::LegendBox, floors)},
      {"desert", 10, to(stages.clearedDg2, 1), {5, 10, 15, 20}, Many(RewardKind::LegendWeaponBox, floors)},
      {"chamber", 11, to(stages.clearedDgInfi, 1), {1, 2, 3}, Many(RewardKind::MythicStone, {10, 20, 30})},
      {"town",
       12,
       to(Quests().QuestTdRepeatClearCount),
       {10, 30, 50, 100, 300},
       {Stone(2, 3), Stone(0, 4), Stone(3, 4), Stone(5, 4), Stone(4, 5)}},
      {"town days",
       13,
       to(stages.lastTnum),
       {50, 100, 150, 200},
       {Stone(1, 4), Stone(5, 4), Stone(4, 4), Stone(3, 5)}},
      {"raids",
       14,
       to(Quests().QuestRaidRepeatClearCount),
       {5, 10, 50, 100, 300, 500},
       Many(RewardKind::Gem, hunts)},
      {"stone golem", 15, Soul(&C::isGetSoul1, 0), {1, 1}, soul},
      {"water golem", 16, Soul(&C::isGetSoul2, 1), {1, 1}, soul},
      {"ice golem", 17, Soul(&C::isGetSoul3, 2), {1, 1}, soul},
      {"impling", 18, Soul(&C::isGetSoul4, 3), {1, 1}, soul},
      {"collector",
       19,
       [](int value, int step) {
         C& souls = C::Instance();
         const std::array hasSouls{&souls.isGetSoul1, &souls.isGetSoul2, &souls.isGetSoul3,
                                   &souls.isGetSoul4};
         for (int i = 0; i < (step == 0 ? 4 : 3); ++i)
           (step == 0 ? *hasSouls[i] : souls.isGetSSoul[i]) = i < value;
       },
       {4, 3},
       Many(RewardKind::Mithril, {5'000'000, 10'000'000})},
  };
}

class QuestTest : public PanelTest {
 protected:
  void Open() {
    panel = PanelOf<QuestPanel>();
    panel->Open();
    Pass(0.1f);
  }
  void SetDaily(int first, int second, int third) {
    Quests().ResetDailyQuest();
    Quests().QuestDailyIndex = first;
    Quests().QuestDaily2Index = second;
    Quests().QuestDaily3Index = third;
  }
  void CheckClaim(const std::string& what, int quest, const Reward& reward, bool hasPass) {
    SCOPED_TRACE(what);
    EXPECT_EQ(StatusOf(quest).reward, reward);
    wallet->SetMithril(0);  // a large float would lose the small digits of the reward
    const int owned = Owned(reward.kind), storedForPass = StoredForPass(reward.kind);
    const int amount = static_cast<int>(reward.amount);
    EXPECT_TRUE(Quests().Claim(quest));
    EXPECT_EQ(Owned(reward.kind) - owned, hasPass ? 2 * amount : amount);
    EXPECT_EQ(StoredForPass(reward.kind) - storedForPass, hasPass ? 0 : amount);
    if (reward.kind == RewardKind::GuardianStone) {
      const ItemData& stone = Inventory::Instance()->stoneDatas.back();
      EXPECT_EQ(std::pair(stone.itemClass, stone.rareness), std::pair(reward.which, reward.rareness));
    }
  }

  QuestPanel* panel = nullptr;
};

TEST_F(QuestTest, EveryQuestStepHasItsGoalAndPaysItsReward) {
  for (const bool hasPass : {false, true}) {
    Play();
    OnlineServices::Instance().isQuestPass = hasPass;
    ASSERT_EQ(std::ssize(AllSteps()), QuestCount() - kDailyQuests);
    for (const Expected& quest : AllSteps()) {
      for (size_t i = 0; i < quest.goals.size(); ++i) {
        const bool isSoul = quest.first >= 15;
        const int step = static_cast<int>(i) + !isSoul, goal = quest.goals[i];
        const int from = i > 0 && !isSoul ? quest.goals[i - 1] : 0;
        const std::string what = fmt::format("{} {}", quest.name, step);
        quest.reach(goal - 1, step);
        EXPECT_EQ(StatusOf(quest.first).state, QuestState::Waiting) << what;
        EXPECT_EQ(StatusOf(quest.first).goal, goal) << what;
        EXPECT_FLOAT_EQ(StatusOf(quest.first).BarFraction(),
                        static_cast<float>(goal - 1 - from) / static_cast<float>(goal - from))
            << what;
        EXPECT_FALSE(Quests().Claim(quest.first)) << what;
        quest.reach(goal, step);
        CheckClaim(what, quest.first, quest.rewards[i], hasPass);
      }
      const QuestState after = quest.isEndless ? QuestState::Waiting : QuestState::Finished;
      EXPECT_EQ(StatusOf(quest.first).state, after) << quest.name;
    }
  }
}

TEST_F(QuestTest, EachDailyQuestCanBeClaimedOnceWhenItsGoalIsReached) {
  struct Row {
    int quest, kind;
    QuestAction action;
    int goal;
    Reward reward;
  };
  const Row rows[] = {{0, 1, QuestAction::WonDay, 5, {RewardKind::LegendBox, 1}},
                      {0, 2, QuestAction::WonTownDay, 3, {RewardKind::Gem, 50}},
                      {0, 3, QuestAction::ClearedDungeon, 3, {RewardKind::JokerCard, 1}},
                      {0, 4, QuestAction::RanInfinity, 2, {RewardKind::MythicStone, 10}},
                      {1, 1, QuestAction::SpentGems, 50, {RewardKind::LegendBox, 1}},
                      {1, 2, QuestAction::SpentMithril, 370'000, {RewardKind::Gem, 30}},
                      {2, 1, QuestAction::UpgradedItem, 5, {RewardKind::Gem, 30}},
                      {2, 2, QuestAction::FusedItem, 1, {RewardKind::LegendBox, 1}}};
  GameData record = Day(30);
  record.userLevel = 37;
  for (const bool hasPass : {false, true}) {
    Play(record);
    OnlineServices::Instance().isQuestPass = hasPass;
    for (const Row& row : rows) {
      const std::string what = fmt::format("quest {}, kind {}", row.quest, row.kind);
      SetDaily(row.kind, row.kind, row.kind);
      GameSignals::Instance().questActionDone.Call(row.action, row.goal - 1);
      EXPECT_EQ(StatusOf(row.quest).state, QuestState::Waiting) << what;
      GameSignals::Instance().questActionDone.Call(row.action, 1);
      CheckClaim(what, row.quest, row.reward, hasPass);
      EXPECT_FALSE(Quests().Claim(row.quest)) << what;
    }
  }
}

// At each start of the game, the goal of the mithril quest grows with the player's level.
TEST_F(QuestTest, ACompletedMithrilQuestStaysCompleteAfterALevelUp) {
  Play();
  SetDaily(1, QuestManager::kSpendMithril, 1);
  GameSignals::Instance().questActionDone.Call(QuestAction::SpentMithril, Quests().QuestMithrilAmount);
  PlayerProgress::Instance().userLevel += 5;
  Quests().Begin();
  const QuestStatus status = StatusOf(1);
  EXPECT_EQ(status.state, QuestState::Ready);
  EXPECT_EQ(status.currentValue, status.goal);
}

// The daily reward starts new daily quests. Finished ones are paid before, the progress of the others is
// lost.
TEST_F(QuestTest, ClaimingTheDailyRewardPaysFinishedDailyQuests) {
  Play();
  SetDaily(QuestManager::kWinDays, QuestManager::kSpendGems, QuestManager::kUpgradeItems);
  GameSignals::Instance().questActionDone.Call(QuestAction::UpgradedItem, 5);
  GameSignals::Instance().questActionDone.Call(QuestAction::WonDay, 4);
  const int gems = wallet->gem;
  const std::vector<Reward> paid = DailyRewards::Instance()->ClaimPrize();
  ASSERT_EQ(paid.size(), 2u) << "the prize of the first day, in mithril, and the third quest";
  EXPECT_EQ(paid[1].kind, RewardKind::Gem);
  EXPECT_EQ(wallet->gem, gems + 30);
  EXPECT_EQ(Quests().StoredPassDia, 30);
  EXPECT_EQ(StatusOf(2).currentValue, 0);
}

TEST_F(QuestTest, SideModesCountForTheirAchievements) {
  Play();
  GameSignals& signals = GameSignals::Instance();
  signals.questActionDone.Call(QuestAction::WonTownDay, 1);
  signals.questActionDone.Call(QuestAction::ClearedDungeon, 1);
  signals.questActionDone.Call(QuestAction::FinishedRaid, 1);
  EXPECT_EQ(Quests().QuestTdRepeatClearCount, 1);
  EXPECT_EQ(Quests().QuestDgRepeatClearCount, 1);
  EXPECT_EQ(Quests().QuestRaidRepeatClearCount, 1);
  Quests().QuestRaidRepeatClearCount = INT32_MAX;
  signals.questActionDone.Call(QuestAction::FinishedRaid, 1);
  EXPECT_EQ(Quests().QuestRaidRepeatClearCount, INT32_MAX);
}

// After a claim, the panel still shows the claimed step. The next step is shown once its row is pressed.
TEST_F(QuestTest, AClaimedStepStaysInSightUntilThePanelIsOpenedAgain) {
  GameData record = Day(160);
  record.dQuestNormalWave2 = 1;
  Play(record);
  Open();
  EXPECT_TRUE(panel->tabs[2].dot->IsActive());
  EXPECT_FALSE(panel->tabs[0].dot->IsActive());
  Press(panel->tabs[2].button);
  Pass(0.1f);
  const auto row = [&](int index) { return panel->list->CellOf(index)->Get<QuestRow>(); };
  EXPECT_EQ(panel->ProgressValue->Text(), "160 / 50") << "the tab's first quest";
  Press(panel->qpClaimButton);
  Pass(0.1f);
  EXPECT_TRUE(PanelOf<QuestPassPopup>()->IsOpen());
  EXPECT_EQ(wallet->gem, 0);
  PanelOf<QuestPassPopup>()->Back();
  Press(panel->ClaimButton);
  Press(panel->ClaimButton);
  Pass(0.1f);
  EXPECT_EQ(wallet->gem, 25);
  EXPECT_TRUE(row(0)->checkMark->object->IsActive());
  EXPECT_TRUE(row(1)->dot->IsActive()) << "day 100 was reached too";
  EXPECT_EQ(panel->ProgressValue->Text(), "160 / 50");
  const auto isMarked = [&](int index) { return row(index)->frame->Box().border > 2; };
  EXPECT_TRUE(isMarked(0) && !isMarked(1));
  Press(row(1)->button);
  EXPECT_EQ(panel->ProgressValue->Text(), "160 / 100");
  EXPECT_TRUE(isMarked(1) && !isMarked(0));
  panel->Close();
  Open();
  Press(panel->tabs[2].button);
  Pass(0.1f);
  EXPECT_FALSE(row(0)->checkMark->object->IsActive());
}

// The player presses rows and claims rewards in random order.
TEST_F(QuestTest, TheMarkedRowIsTheQuestWhoseDetailsAreShown) {
  GameData record = Day(260);
  record.castleLevel = record.frontTroopLevel = record.castleTroopLevel = 300;
  record.isGetSoul1 = record.isGetSoul2 = record.isGetSoul3 = record.isGetSoul4 = true;
  Play(record);
  SetDaily(QuestManager::kWinDays, QuestManager::kSpendGems, QuestManager::kUpgradeItems);
  for (const QuestAction action : {QuestAction::WonDay, QuestAction::SpentGems, QuestAction::UpgradedItem})
    GameSignals::Instance().questActionDone.Call(action, 1000);
  Open();
  engine::Random chance(7);
  int claims = 0;
  for (int round = 0; round < 300; ++round) {
    if (chance.Int(8) == 0) Press(panel->tabs[chance.Int(3)].button);
    Pass(0.05f);
    std::vector<int> rows;
    for (int i = 0; i < 60; ++i)
      if (panel->list->CellOf(i)) rows.push_back(i);
    if (rows.empty()) continue;
    const int row = rows[chance.Int(static_cast<int>(rows.size()))];
    panel->list->ShowItem(row);  // it may be cut off by the list's edge
    Press(panel->list->CellOf(row)->Get<QuestRow>()->button);
    const bool isClaimed = panel->ClaimButton->IsInteractable();
    if (isClaimed) Press(panel->ClaimButton), ++claims;
    Pass(0.05f);
    std::vector<const QuestRow*> marked;
    for (int i = 0; i < 60; ++i)
      if (const engine::Object* cell = panel->list->CellOf(i))
        if (const auto* row = cell->Get<QuestRow>(); row->frame->Box().border > 2) marked.push_back(row);
    ASSERT_EQ(marked.size(), panel->questDetails->IsActive() ? 1u : 0u) << "round " << round;
    if (marked.empty()) continue;  // everything is claimed
    const bool isTaken = engine::kit::LabelOf(*panel->ClaimButton)->Text() == Lang::Get().ClaimComplete();
    EXPECT_EQ(marked[0]->checkMark->object->IsActive(), isTaken) << "round " << round;
  }
  EXPECT_GT(claims, 10);
}

// However the game ends after a claim, the save contains the step, the reward and what is stored for the
// quest pass, or none of them.
TEST_F(QuestTest, AQuestClaimSavesTheStepAndTheRewards) {
  Play(Day(50));
  const GameData before = Stored();
  Quests().Claim(6);
  const GameData after = Stored();
  EXPECT_EQ(before.gem, 0);
  EXPECT_EQ(after.gem, 25);
  EXPECT_EQ(after.StoredPassDia, 25);
  EXPECT_EQ(after.dQuestNormalWave2, 2);
}

TEST_F(QuestTest, TheQuestPassPaysStoredRewardsAndDoublesLaterOnes) {
  Play(Day(100));
  Quests().Claim(6);
  Open();
  PanelOf<QuestPassPopup>()->Open();
  Press(PanelOf<QuestPassPopup>()->buyBtn);
  Pass(0.1f);
  Press(PanelOf<BuyPanel>()->BuyAcceptBtn);
  Pass(0.1f);
  EXPECT_EQ(wallet->gem, 50);
  EXPECT_FALSE(panel->ClaimButton->object->IsActive());
  Quests().Claim(6);
  EXPECT_EQ(wallet->MythicStoneNum, 10);
}

TEST_F(QuestTest, LoadingABackupRestoresItsQuestProgress) {
  GameData record = Day(30);
  record.dQuestCastleLevel = 8;
  record.castleLevel = 250;
  Play(record);
  EXPECT_EQ(StatusOf(5).state, QuestState::Finished);
  GameData other = Day(40);
  other.castleLevel = 30;
  other.dQuestDailyIndex = 9;
  Store("localBackup2", other);
  data->BackupLoad2();
  Pass(0.1f);
  EXPECT_EQ(StatusOf(5).state, QuestState::Ready);
  EXPECT_EQ(Quests().QuestDailyIndex, 1) << "an invalid daily quest must be replaced by a new one";
  Open();
  EXPECT_TRUE(panel->tabs[1].dot->IsActive());
}

TEST_F(QuestTest, QuestStepsFromOldAndInvalidSaveRecordsAreCorrected) {
  GameData record = Day(10);
  record.dQuestNormalWave = 3;
  record.dQuestTankerLevel = -4;
  record.dQuestInfinityWave = INT32_MIN;
  record.dQuestIceGolem = 7;
  record.StoredPassGs = {{2, 4}, {6, 1}, {0, 9}};
  Play(record);
  EXPECT_EQ(StatusOf(6).goal, 250) << "steps were twice as long in old saves";
  EXPECT_EQ(StatusOf(3).state, QuestState::Finished);
  EXPECT_EQ(StatusOf(7).state, QuestState::Finished) << "a quest with an invalid step would pay for ever";
  EXPECT_EQ(StatusOf(17).state, QuestState::Finished);
  EXPECT_EQ(Quests().StoredPassGs.Items(), (std::vector<std::array<int, 2>>{{2, 4}}));
}

}  // namespace
}  // namespace drask
