#include "game/stats/StatPanel.h"

#include "game/castle/CastleManager.h"
#include "game/core/Levels.h"
#include "game/core/NumberFormats.h"
#include "game/core/Numbers.h"
#include "game/core/ShowText.h"
#include "game/roster/CastleDeck.h"
#include "game/stats/CombatPower.h"
#include "game/ui/UIManager.h"

namespace drask {

void StatPanel::StatUpPointManager(int points) { ShowText(StatPoints, std::to_string(points)); }

void StatPanel::InitUserLevel() {
  Levels& levels = Levels::Instance();
  const UIManager* ui = UIManager::Instance();
  const auto shown = [](auto exp) { return NumberFormats::DisplayNumberShort2(Truncated<uint64_t>(exp)); };
  ShowText(ui->UserLevelText, std::to_string(levels.userLevel));
  ShowText(ui->UserExpText, shown(levels.userExp));
  ShowText(ui->NeedExpText, shown(Levels::ExpToLeave(levels.userLevel)));
  StatUpPointManager(levels.userStatPoints);
}

void StatPanel::ResetUserStatUI() {
  static_cast<StatLevels&>(*UIManager::Instance()) = StatLevels();
  CastleDeck::Instance().UpdateArmyStat();
  CastleManager::Instance()->calculateCastleStat();
  CastleManager::Instance()->RegenerateHpMp();
  CombatPower::Instance().PostCalCombatPowFTroop();
}

}  // namespace drask
