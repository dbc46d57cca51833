#include "game/battle/defenders/SoulLevels.h"

#include "game/battle/units/StatController.h"
#include "game/core/PlayerProgress.h"
#include "game/stats/StatLevels.h"

namespace drask {

void SoulLevelKeeper::UpdateStat() {
  stat = object->Get<StatController>();
  if (!stat) return;
  UpdateLevel();
  stat->calculateStat();
}

// Does nothing before OnStart, which sets `stat`.
void SoulLevelKeeper::OnEnable() {
  if (stat) UpdateStat();
}

int SoulLevel(int soul, bool isSuper) {
  PlayerProgress& progress = PlayerProgress::Instance();
  StatLevels& statLevels = StatLevels::Instance();
  constexpr int kImpling = 3;
  if (soul == kImpling)
    return isSuper ? progress.sSoulTroopLevel4 + 2 * statLevels.SuperImplingSoulLv + 1
                   : progress.soulTroopLevel4 + 3 * statLevels.ImplingSoulLv + 1;
  if (isSuper) return progress.sSoulTroopLevel[soul] + 3 * statLevels.SuperGolemSoulLv + 1;
  const int level = soul == 1   ? progress.soulTroopLevel2
                    : soul == 2 ? progress.soulTroopLevel3
                                : progress.soulTroopLevel1;
  return level + 3 * statLevels.GolemSoulLv + 1;
}

void SetSoulLevel(StatController& stat, int soul, bool isSuper) {
  stat.level = SoulLevel(soul, isSuper);
  // The stats are computed from `levelForStats`, or from `level` if that is 0.
  stat.levelForStats = isSuper ? stat.level + SoulLevel(soul, false) - 1 : 0;
}

void GolemBase::UpdateLevel() { SetSoulLevel(*stat, golemType, false); }
void SsoulBase::UpdateLevel() { SetSoulLevel(*stat, golemType, true); }
void ImplingSoulBase::UpdateLevel() { SetSoulLevel(*stat, 3, false); }
void sImplingSoulBase::UpdateLevel() { SetSoulLevel(*stat, 3, true); }

}  // namespace drask
