// Buttons that the player can't use yet, and the moment in which he can.
#include "game/WholeGame.h"
#include "game/core/Levels.h"
#include "game/core/Wallet.h"
#include "game/items/RewardManager.h"
#include "game/items/StonePanel.h"
#include "game/modes/DungeonSheet.h"
#include "game/modes/StageSheet.h"
#include "game/modes/TownDefensePanel.h"
#include "game/roster/SideParties.h"
#include "game/stats/StatPanel.h"
#include "game/ui/Dialogs.h"

namespace drask {
namespace {

class PriceLookTest : public WholeGame {
 protected:
  static bool Shines(const engine::Button& button) {
    const engine::Colour plate = button.object->Get<engine::Image>()->Box().top;
    return std::max({plate.r, plate.g, plate.b}) - std::min({plate.r, plate.g, plate.b}) > 60;
  }
  static bool IsAnswered() {
    const Dialogs& dialogs = Dialogs::Instance();
    return dialogs.AlertObject->IsActive() || dialogs.OkDialog->object->IsActive() ||
           dialogs.OkCancelDialog->object->IsActive();
  }
};

TEST_F(PriceLookTest, AGreyButtonSaysWhyAndShinesAsSoonAsItCanBeUsed) {
  struct Case {
    const char* lacks;
    std::function<engine::Button*()> open;
    std::function<void()> bring;
  };
  const auto sheetOf = [](auto* panel) {
    panel->Open();
    return panel;
  };
  const Case cases[] = {
      {"energy",
       [] {
         OpenStageSheet({StageKind::Conquest, 1});
         return PanelOf<StageSheet>()->enter;
       },
       [] { Wallet::Instance().EarnEnergy(1); }},
      {"a dungeon's ticket",
       [] {
         SideParties::Instance().ArrangeDungeonHero(0);
         OpenDungeonSheet(0);
         Wallet::Instance().dungeonTicket = 0;  // the day has just brought some
         return PanelOf<DungeonSheet>()->start;
       },
       [] { Wallet::Instance().EarnExtraTicket(1); }},
      {"a party", [&] { return sheetOf(PanelOf<TownDefensePanel>())->TDstartBtn; },
       [] { SideParties::Instance().ArrangeTdHero(0); }},
      {"a sweeping ticket", [&] { return sheetOf(PanelOf<TownDefensePanel>())->TdSweepBtn; },
       [] { Wallet::Instance().EarnSweepTicket(1); }},
      {"a stat point", [&] { return sheetOf(PanelOf<StatPanel>())->StatUpgradeBtn; },
       [] { ++Levels::Instance().userStatPoints; }},
      {"the tenth stone", [&] { return sheetOf(PanelOf<StonePanel>())->upgrade; },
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
    EXPECT_FALSE(Shines(*button));
    EXPECT_FALSE(IsAnswered());
    Press(button);
    Pass(0.3f);
    EXPECT_TRUE(IsAnswered());

    button = example.open();
    Pass(0.3f);
    example.bring();
    Pass(0.05f);
    EXPECT_TRUE(Shines(*button));
  }
}

}  // namespace
}  // namespace drask
