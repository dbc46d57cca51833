#include "game/modes/BossBoard.h"

#include "engine/object/Show.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/core/NumberFormats.h"

namespace drask {

void BossBoard::ShowFullHealth(const engine::Object* giants) {
  if (!board || !giants) return;
  uint64_t sumRaidHp = 0;
  for (const engine::Object* giant : giants->Children())
    if (const auto* hp = giant->Get<EnemyHpController>()) sumRaidHp += hp->totalHp;
  RaidBossHealth->SetValue(1);
  RaidBossHealthText->SetText(NumberFormats::DisplayNumberShort(sumRaidHp));
  engine::Show(RaidBossHealth, giants->ChildCount() == 1);
  engine::Show(RaidBossHealthText, giants->ChildCount() == 1);
}

void BossBoard::ShowHealth(const EnemyHpController& boss) {
  if (!board) return;
  RaidBossHealth->SetValue(static_cast<float>(boss.currentHp) /
                           static_cast<float>(std::max<uint64_t>(boss.totalHp, 1)));
  RaidBossHealthText->SetText(NumberFormats::DisplayNumberShort(boss.currentHp));
}

}  // namespace drask
