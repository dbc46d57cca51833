#include "game/modes/BossBoard.h"

#include "game/battle/enemies/EnemyHpController.h"
#include "game/core/NumberFormats.h"

namespace drask {

void BossBoard::ShowHealth(const EnemyHpController& boss) {
  if (!board) return;
  RaidBossHealth->SetValue(static_cast<float>(boss.currentHp) /
                           static_cast<float>(std::max<uint64_t>(boss.totalHp, 1)));
  RaidBossHealthText->SetText(NumberFormats::DisplayNumberShort(boss.currentHp));
}

}  // namespace drask
