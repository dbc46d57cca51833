#include "game/stats/MithrilBonus.h"

#include "game/stats/StatLevels.h"
#include "game/stats/TeamBonuses.h"
#include "game/stats/TeamValues.h"

namespace drask {

float MithrilPercent() {
  const TeamValues& team = TeamValues::Instance();
  return static_cast<float>(StatLevels::Instance().GoldEarnLv + 100) + team.BonusGoldValue +
         team.BonusMithrilValue + TeamBonuses::Instance().bonusGoldPercent3 + team.AdMithrilValue;
}

}  // namespace drask
