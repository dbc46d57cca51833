#include "game/stats/StatPanel.h"

#include "game/castle/CastleManager.h"
#include "game/core/GameManager.h"
#include "game/core/Numbers.h"
#include "game/core/ShowText.h"
#include "game/roster/TroopManager.h"
#include "game/ui/UIManager.h"

namespace drask {

void StatPanel::StatUpPointManager(int points) { ShowText(StatPoints, std::to_string(points)); }

void StatPanel::InitUserLevel() {
  const GameManager* game = GameManager::Instance();
  const UIManager* ui = UIManager::Instance();
  const auto shown = [](auto exp) { return NumberFormats::DisplayNumberShort2(Truncated<uint64_t>(exp)); };
  ShowText(ui->UserLevelText, std::to_string(game->userLevel));
  ShowText(ui->UserExpText, shown(game->userExp));
  ShowText(ui->NeedExpText, shown(Levels::ExpToLeave(game->userLevel)));
  StatUpPointManager(game->userStatPoints);
}

void StatPanel::ResetUserStatUI() {
  static_cast<StatLevels&>(*UIManager::Instance()) = StatLevels();
  TroopManager::Instance()->UpdateArmyStat();
  CastleManager::Instance()->calculateCastleStat();
  CastleManager::Instance()->RegenerateHpMp();
  GameManager::Instance()->PostCalCombatPowFTroop();
}

}  // namespace drask
