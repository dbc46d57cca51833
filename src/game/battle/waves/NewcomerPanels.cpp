#include "game/battle/waves/NewcomerPanels.h"

#include "game/battle/waves/Newcomers.h"
#include "game/core/ShowText.h"
#include "game/text/Lang.h"

namespace drask {
namespace {

// Days without a boss of their own bring this one.
constexpr Newcomer kEveryOtherBoss{480, 30, 2};

}  // namespace

void NewcomerPanels::SetEnemyInfoPanel(int day) {
  const Lang& lang = Lang::Get();
  ShowText(EnemyTypeTitle, lang.AttackType());
  s = 0;
  if (const Newcomer* newcomer = NewEnemyOn(day)) {
    s = newcomer->index;
    enemyCamOrder = newcomer->camera;
  }
  if (enemyDatas[s].Class.empty()) return;
  ShowText(EnemyNameText, lang.DraskName(s));
  ShowText(EnemyClassText, enemyDatas[s].Class);
  ShowText(EnemyTraitsText, lang.DraskCharacteristics(s));
  switch (enemyDatas[s].AttackType) {
    case EnemyData::Melee:
      return ShowText(EnemyTypeText, lang.MeleeType());
    case EnemyData::Ranged:
      return ShowText(EnemyTypeText, lang.RangedType());
    case EnemyData::Suicide:
      return ShowText(EnemyTypeText, lang.SuicideType());
  }
}

void NewcomerPanels::SetKingInfoPanel(int day) {
  const Newcomer* boss = NewBossOn(day);
  if (!boss) boss = &kEveryOtherBoss;
  s = boss->index;
  kingCamOrder = boss->camera;
  ShowText(KingNameText, Lang::Get().DraskBossName(s));
}

}  // namespace drask
