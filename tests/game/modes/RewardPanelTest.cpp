// The reward panel shows all that a won battle pays, without overlaps.
#include "game/WholeGame.h"
#include "game/modes/BattlePanels.h"
#include "game/modes/BattleStarts.h"
#include "game/modes/Expedition.h"
#include "game/modes/InfinityDefense.h"
#include "game/modes/SetRewardPanel.h"
#include "game/modes/TownDefense.h"
#include "game/ui/Panel.h"

namespace drask {
namespace {

class RewardPanelTest : public WholeGame {
 protected:
  void Show(const std::vector<Reward>& rewards) {
    BattlePanels::Instance().OpenVictory("Won", rewards, [] {}, {});
    Pass(0.5f);
    panel = results->ConquerRewardPanel;
  }
  static bool HasLine(const engine::Label* amount) { return amount->object->Parent()->IsActive(); }
  static engine::Area Bounds(engine::Object& object) { return engine::Widget::Of(object).Bounds(); }

  SetRewardPanel* panel = nullptr;
};

TEST_F(RewardPanelTest, RowsOfAFullRewardPanelDoNotOverlap) {
  const Reward item{.kind = RewardKind::Item, .which = 10, .rareness = 2};
  const std::vector<Reward> fullest[] = {
      {{RewardKind::Mithril, 300'000}, {RewardKind::Gem, 50}, {RewardKind::LegendBox}, item},
      {{RewardKind::Mithril, 940'000},
       {RewardKind::Gem, 20},
       {RewardKind::JokerCard, 3},
       {RewardKind::MythicStone, 4}}};
  for (const std::vector<Reward>& rewards : fullest) {
    Open(60);
    levels->userLevel = 3;
    battles->Prepare<Battle>();
    levels->userLevel = 5;
    Show(rewards);
    EXPECT_TRUE(HasLine(panel->levelUp));
    std::vector<engine::Object*> rows = panel->lines->object->Children();
    rows.push_back(panel->RewardItem1.row);
    rows.push_back(panel->CloseBtn->object);
    float above = Bounds(*panel->Title->object).min.y;
    for (engine::Object* row : rows) {
      if (!row->IsActive()) continue;
      EXPECT_LE(Bounds(*row).max.y, above) << row->name;
      above = Bounds(*row).min.y;
    }
  }
}

// A level that was gained in an abandoned battle must not be shown after the next one.
TEST_F(RewardPanelTest, TheRewardPanelShowsOnlyPlayerLevelsGainedInItsBattle) {
  Open(200);
  std::vector<std::function<void()>> begins{
      [this] { BattleStarts::Instance().WaveStart(); }, [] { InfinityDefense::InfiStart(0); },
      [this] { battles->Prepare<TownDefense>(1).Start(); }, [this] { battles->Prepare<TownSweep>(); }};
  for (const StageKind kind : {StageKind::Conquest, StageKind::Raid, StageKind::Event, StageKind::Siege,
                               StageKind::Crypt, StageKind::Trial, StageKind::Fortress, StageKind::Bonus})
    begins.emplace_back([kind] { PrepareStage({kind, 1}); });
  const auto gainLevel = [this] { levels->EarnExp(1e9f); };
  for (size_t i = 0; i < begins.size(); ++i) {
    SCOPED_TRACE(i);
    begins[i]();
    Show({{RewardKind::Gem, 1}});
    EXPECT_FALSE(HasLine(panel->levelUp));
    gainLevel();
    gainLevel();
    Show({{RewardKind::Gem, 1}});
    EXPECT_TRUE(HasLine(panel->levelUp));
    EXPECT_EQ(panel->levelUpGems->Text(), "+6");
    gainLevel();
    battles->Restart();
    Pass(0.5f);
  }
}

TEST_F(RewardPanelTest, TheRewardPanelListsOnlyWhatWasWonOrASingleZero) {
  Open(60);
  Show({{RewardKind::Gem, 12}});
  EXPECT_TRUE(HasLine(panel->Diamond));
  EXPECT_FALSE(HasLine(panel->Mythril));
  Show({{RewardKind::Gem, 0}});
  EXPECT_TRUE(HasLine(panel->Diamond));
  EXPECT_FALSE(HasLine(panel->Mythril));
  Show({});
  EXPECT_TRUE(HasLine(panel->Mythril)) << "without rewards, the panel must show 0 mithril";
}

// The result panel waits while the game asks whether to quit, since the same key answers both. A player who
// quits still gets the reward.
TEST_F(RewardPanelTest, ResultPanelsWaitWhileTheQuitQuestionIsOpen) {
  struct Case {
    const char* name;
    std::function<void()> begin;
    bool isWon = true;
  };
  const auto march = [](StageKind kind) { return [kind] { PrepareStage({kind, 1}); }; };
  const Case cases[] = {{"a day", [this] { BattleStarts::Instance().WaveStart(); }},
                        {"a lost day", [this] { BattleStarts::Instance().WaveStart(); }, false},
                        {"an infinity run", [] { InfinityDefense::InfiStart(0); }, false},
                        {"the town", [this] { battles->Prepare<TownDefense>(1).Start(); }},
                        {"a conquest", march(StageKind::Conquest)},
                        {"a raid", march(StageKind::Raid)},
                        {"a siege", march(StageKind::Siege)},
                        {"the trial", march(StageKind::Trial)}};
  for (const Case& c : cases) {
    SCOPED_TRACE(c.name);
    Open(200);
    c.begin();
    Pass(1);
    engine::Interface::Instance()->BackKey();
    Battle& battle = *battles->Running();
    c.isWon ? GrantWin(battle) : battle.GameOver();
    Pass(2.5f);
    ASSERT_TRUE(PanelStack::Instance()->IsQuitAsked());
    EXPECT_FALSE(PanelStack::Instance()->Top());
    const float kept = Stored().mithril;
    EXPECT_TRUE(PassUntil([] { return PanelStack::Instance()->Top(); }, 3));
    float won = wallet->mithril;
    for (const Reward& reward : battle.PendingRewards())
      if (reward.kind == RewardKind::Mithril) won += static_cast<float>(reward.amount);
    EXPECT_EQ(kept, won);
  }
}

}  // namespace
}  // namespace drask
