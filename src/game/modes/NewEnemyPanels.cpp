#include "game/modes/NewEnemyPanels.h"

#include "engine/object/World.h"
#include "game/battle/units/StatController.h"
#include "game/core/DraskNames.h"
#include "game/core/GameConstants.h"
#include "game/core/ShowText.h"
#include "game/text/Lang.h"
#include "game/ui/CameraViews.h"

namespace drask {
namespace {

constexpr int kDefaultBoss = boss::DKing;  // on days that introduce no boss of their own

// The fraction of the screen's height that the enemies fill, and their offset from its centre, to the right
// and up, also as fractions of its height.
struct Framing {
  float heightFraction;
  glm::vec2 offset;
};
constexpr Framing kBesideThePanel{0.3f, {0.2f, 0.02f}}, kAboveTheName{0.4f, {0, 0.12f}};

}  // namespace

void NewEnemyPanels::SetEnemyInfoPanel(int day) {
  const Lang& lang = Lang::Get();
  ShowText(EnemyTypeTitle, lang.AttackType());
  const std::optional<int> newcomer = EnemyData::FindNewKindOn(day, enemyDatas);
  s = newcomer.value_or(0);
  if (newcomer) enemyCamOrder = enemyDatas[s].introCamera;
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

void NewEnemyPanels::SetKingInfoPanel(int day) {
  s = EnemyData::FindNewKindOn(day, bossDatas).value_or(kDefaultBoss);
  kingCamOrder = bossDatas[s].introCamera;
  ShowText(KingNameText, Lang::Get().DraskBossName(s));
}

void NewEnemyPanels::MoveCameraAnchors(const EnemyGroup& group, glm::vec3 position) {
  if (group.members.empty()) return;
  const auto* stat =
      engine::World::Current().pool.Prototype(*group.members.front().unit).Get<StatController>();
  if (!stat) return;
  const CameraViews& views = CameraViews::Instance();
  const struct {
    engine::Object* anchor;
    const Framing& framing;
    // The view has room for at least this height, in world units: low enemies may be long, or come in groups.
    float minHeight;
  } anchors[] = {
      {views.EnemyZoomPos0, kBesideThePanel, 2.6f},   {views.EnemyZoomPosAir, kBesideThePanel, 3.3f},
      {views.BigEnemyZoomPos, kBesideThePanel, 4.8f}, {views.KingEnemyZoomPos, kAboveTheName, 5.4f},
      {views.KingEnemyZoomPosAir, kAboveTheName, 5},  {views.RaidEnemyZoomPos, kAboveTheName, 8.4f}};
  constexpr float kWalkDistance = 2;  // how far ahead of the enemies the camera aims, since they walk on
  position += glm::vec3(0, stat->flyHeight, -kWalkDistance);
  for (const auto& [anchor, framing, minHeight] : anchors) {
    if (!anchor) continue;
    const float height = std::max(stat->height + stat->extraHeightForCamera, minHeight),
                viewHeight = height / framing.heightFraction;
    const float distance = viewHeight / 2 / std::tan(glm::radians(GameConstants::DefaultFov / 2));
    const glm::vec3 offset = anchor->Right() * framing.offset.x + anchor->Up() * framing.offset.y;
    anchor->SetPosition(position + glm::vec3(0, height / 2, 0) - anchor->Forward() * distance -
                        offset * viewHeight);
  }
}

void NewEnemyPanels::WaveEnemyZoomCam() {
  CameraViews& views = CameraViews::Instance();
  views.MoveToTargetCamBasic(enemyCamOrder == 0   ? views.EnemyZoomPos0
                             : enemyCamOrder == 1 ? views.EnemyZoomPosAir
                                                  : views.BigEnemyZoomPos);
}

}  // namespace drask
