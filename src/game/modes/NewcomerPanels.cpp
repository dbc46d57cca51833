#include "game/modes/NewcomerPanels.h"

#include "game/core/ShowText.h"
#include "game/text/Lang.h"
#include "game/ui/CameraViews.h"

namespace drask {
namespace {

// Days without a boss of their own bring this one.
constexpr int kEveryOtherBoss = 30;

}  // namespace

void NewcomerPanels::SetEnemyInfoPanel(int day) {
  const Lang& lang = Lang::Get();
  ShowText(EnemyTypeTitle, lang.AttackType());
  const std::optional<int> newcomer = EnemyData::NewOn(day, enemyDatas);
  s = newcomer.value_or(0);
  if (newcomer) enemyCamOrder = enemyDatas[s].camera;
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
  s = EnemyData::NewOn(day, bossDatas).value_or(kEveryOtherBoss);
  kingCamOrder = bossDatas[s].camera;
  ShowText(KingNameText, Lang::Get().DraskBossName(s));
}

void NewcomerPanels::WaveEnemyZoomCam() {
  CameraViews& views = CameraViews::Instance();
  views.MoveToTargetCamBasic(enemyCamOrder == 0   ? views.EnemyZoomPos0
                             : enemyCamOrder == 1 ? views.EnemyZoomPosAir
                                                  : views.BigEnemyZoomPos);
}

}  // namespace drask
