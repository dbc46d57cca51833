// Buttons that the player can't use yet are grey, and get their colour as soon as he can.
#include "game/WholeGame.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Wallet.h"
#include "game/items/RewardManager.h"
#include "game/items/StonePanel.h"
#include "game/modes/DungeonPanel.h"
#include "game/modes/StagePanel.h"
#include "game/modes/TownDefensePanel.h"
#include "game/roster/SideParties.h"
#include "game/stats/StatPanel.h"
#include "game/ui/Dialogs.h"

namespace drask {
namespace {

class PriceIndicatorTest : public WholeGame {
 protected:
  static bool IsColoured(const engine::Button& button) {
    const engine::Colour plate = button.object->Get<engine::Image>()->Box().top;
    return std::max({plate.r, plate.g, plate.b}) - std::min({plate.r, plate.g, plate.b}) > 60;
  }
  static bool ShowsMessage() {
    const Dialogs& dialogs = Dialogs::Instance();
    return dialogs.AlertObject->IsActive() || dialogs.OkDialog->object->IsActive() ||
           dialogs.OkCancelDialog->object->IsActive();
  }
};

TEST_F(PriceIndicatorTest, AGreyButtonExplainsItselfAndGetsItsColourOnceUsable) {
  struct Case {
    const char* lacks;
    std::function<engine::Button*()> open;
    std::function<void()> provide;
  };
  const auto opened = [](auto* panel) {
    panel->Open();
    return panel;
  };
  const Case cases[] = {
      {"energy",
       [] {
         OpenStagePanel({StageKind::Conquest, 1});
         return PanelOf<StagePanel>()->enterButton;
       },
       [] { Wallet::Instance().EarnEnergy(1); }},
      {"a dungeon's ticket",
       [] {
         SideParties::Instance().ArrangeDungeonHero(0);
         OpenDungeonPanel(0);
         Wallet::Instance().dungeonTicket = 0;  // the new day has added some
         return PanelOf<DungeonPanel>()->startButton;
       },
       [] { Wallet::Instance().EarnExtraTicket(1); }},
      {"a party", [&] { return opened(PanelOf<TownDefensePanel>())->TDstartBtn; },
       [] { SideParties::Instance().ArrangeTdHero(0); }},
      {"a sweeping ticket", [&] { return opened(PanelOf<TownDefensePanel>())->TdSweepBtn; },
       [] { Wallet::Instance().EarnSweepTicket(1); }},
      {"a stat point", [&] { return opened(PanelOf<StatPanel>())->StatUpgradeBtn; },
       [] { ++PlayerProgress::Instance().userStatPoints; }},
      {"the tenth stone", [&] { return opened(PanelOf<StonePanel>())->upgrade; },
       [] { RewardManager::Instance()->GenerateStone(0, 0); }},
  };
  GameData record = Day(200);
  record.gem = 100;
  record.frontTroopLevel = 200;
  for (const Case& example : cases) {
    SCOPED_TRACE(example.lacks);
    Open(record);
    Wallet& wallet = Wallet::Instance();
    wallet.EarnEnergy(-wallet.GetEnergy());
    for (int i = 0; i < 9; ++i) RewardManager::Instance()->GenerateStone(0, 0);

    const engine::Button* button = example.open();
    Pass(0.3f);
    EXPECT_FALSE(IsColoured(*button));
    EXPECT_FALSE(ShowsMessage());
    Press(button);
    Pass(0.3f);
    EXPECT_TRUE(ShowsMessage());

    button = example.open();
    Pass(0.3f);
    example.provide();
    Pass(0.05f);
    EXPECT_TRUE(IsColoured(*button));
  }
}

}  // namespace
}  // namespace drask
