#include "game/modes/BossHud.h"

#include "engine/object/Show.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/core/NumberFormats.h"

namespace drask {

void BossHud::ShowFullHealth(const engine::Object* bossContainer) {
  if (!root || !bossContainer) return;
  uint64_t sumRaidHp = 0;
  for (const engine::Object* boss : bossContainer->Children())
    if (const auto* hp = boss->Get<EnemyHpController>()) sumRaidHp += hp->totalHp;
  RaidBossHealth->SetValue(1);
  RaidBossHealthText->SetText(NumberFormats::DisplayNumberShort(sumRaidHp));
  engine::Show(RaidBossHealth, bossContainer->ChildCount() == 1);
  engine::Show(RaidBossHealthText, bossContainer->ChildCount() == 1);
}

void BossHud::ShowHealth(const EnemyHpController& boss) {
  if (!root) return;
  RaidBossHealth->SetValue(static_cast<float>(boss.currentHp) /
                           static_cast<float>(std::max<uint64_t>(boss.totalHp, 1)));
  RaidBossHealthText->SetText(NumberFormats::DisplayNumberShort(boss.currentHp));
}

}  // namespace drask
