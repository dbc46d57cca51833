#include "game/modes/NewcomerPanels.h"

#include "engine/object/World.h"
#include "game/battle/units/StatController.h"
#include "game/core/DraskNames.h"
#include "game/core/GameConstants.h"
#include "game/core/ShowText.h"
#include "game/text/Lang.h"
#include "game/ui/CameraViews.h"

namespace drask {
namespace {

// Days without a boss of their own bring this one.
constexpr int kEveryOtherBoss = boss::DKing;

// How much of the picture's height newcomers fill, and how far from its middle they stand: to the right and
// up, in the same measure.
struct Framing {
  float fills;
  glm::vec2 aside;
};
constexpr Framing kBesideTheCard{0.3f, {0.2f, 0.02f}}, kAboveTheName{0.4f, {0, 0.12f}};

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

void NewcomerPanels::FitNewcomers(const EnemyGroup& group, glm::vec3 place) {
  if (group.members.empty()) return;
  const auto* body =
      engine::World::Current().pool.Prototype(*group.members.front().unit).Get<StatController>();
  if (!body) return;
  const CameraViews& views = CameraViews::Instance();
  const struct {
    engine::Object* eye;
    const Framing& framing;
    float least;  // units: who is lower than that is long, or does not come alone
  } eyes[] = {{views.EnemyZoomPos0, kBesideTheCard, 2.6f},   {views.EnemyZoomPosAir, kBesideTheCard, 3.3f},
              {views.BigEnemyZoomPos, kBesideTheCard, 4.8f}, {views.KingEnemyZoomPos, kAboveTheName, 5.4f},
              {views.KingEnemyZoomPosAir, kAboveTheName, 5}, {views.RaidEnemyZoomPos, kAboveTheName, 8.4f}};
  constexpr float kSteps = 2;  // that they take while they are shown
  place += glm::vec3(0, body->flyHeight, -kSteps);
  for (const auto& [eye, framing, least] : eyes) {
    if (!eye) continue;
    const float tall = std::max(body->height + body->crest, least), seen = tall / framing.fills;
    const float away = seen / 2 / std::tan(glm::radians(GameConstants::DefaultFov / 2));
    const glm::vec3 aside = eye->Right() * framing.aside.x + eye->Up() * framing.aside.y;
    eye->SetPosition(place + glm::vec3(0, tall / 2, 0) - eye->Forward() * away - aside * seen);
  }
}

void NewcomerPanels::WaveEnemyZoomCam() {
  CameraViews& views = CameraViews::Instance();
  views.MoveToTargetCamBasic(enemyCamOrder == 0   ? views.EnemyZoomPos0
                             : enemyCamOrder == 1 ? views.EnemyZoomPosAir
                                                  : views.BigEnemyZoomPos);
}

}  // namespace drask
