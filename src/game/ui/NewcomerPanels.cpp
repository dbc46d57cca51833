#include "game/ui/NewcomerPanels.h"

#include "game/battle/waves/Newcomers.h"
#include "game/text/Lang.h"

namespace drask {
namespace {

// Days without a boss of their own bring this one.
constexpr Newcomer kEveryOtherBoss{480, 30, 2};

void Write(engine::Label* label, std::string_view text) {
  if (label) label->SetText(text);
}

}  // namespace

void NewcomerPanels::SetEnemyInfoPanel(int day) {
  const Lang& lang = Lang::Get();
  Write(EnemyTypeTitle, lang.AttackType());
  s = 0;
  if (const Newcomer* newcomer = NewEnemyOn(day)) {
    s = newcomer->index;
    enemyCamOrder = newcomer->camera;
  }
  Write(EnemyNameText, lang.DraskName(s));
  Write(EnemyClassText, enemyDatas[s].Class);
  Write(EnemyTraitsText, lang.DraskCharacteristics(s));
  switch (enemyDatas[s].AttackType) {
    case EnemyData::Melee: return Write(EnemyTypeText, lang.MeleeType());
    case EnemyData::Ranged: return Write(EnemyTypeText, lang.RangedType());
    case EnemyData::Suicide: return Write(EnemyTypeText, lang.SuicideType());
  }
}

void NewcomerPanels::SetKingInfoPanel(int day) {
  const Newcomer* boss = NewBossOn(day);
  if (!boss) boss = &kEveryOtherBoss;
  s = boss->index;
  kingCamOrder = boss->camera;
  Write(KingNameText, Lang::Get().DraskBossName(s));
}

}  // namespace drask
