#include "game/battle/defenders/AttackTower.h"

#include "game/battle/blows/ProjectileBase.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/defenders/TowerInfo.h"
#include "game/battle/units/StatController.h"
#include "game/core/UnitNames.h"
#include "game/sound/SoundManager.h"
#include "game/stats/StatLevels.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kTeleportTower = 9;  // sometimes kills an enemy at once, but never teleports one
// A sunken tower's shot is a thorn that rises from the ground near the target, not at the tower.
constexpr glm::vec3 kThornOffsetFromTarget{1, 0, 1};

float KillChancePercent(int level) { return 20 + 0.01f * static_cast<float>(level); }

}  // namespace

void AttackTower::OnCreate() {
  stat_ = object->Get<StatController>();
  animator_ = object->Get<Animator>();
}

Hit AttackTower::SetDamage(const Object& target) const {
  StatLevels& statLevels = StatLevels::Instance();
  Hit hit{.damage = stat_->finalDamage, .armorPenetration = stat_->finalAp};
  // Towers have no HeroInfo. The town's guardian statues have one, with their slot in the statistics.
  if (const auto* heroInfo = object->Get<HeroInfo>()) hit.heroIdx = heroInfo->m_heroIdx;
  const auto raise = [&](int percent) {
    hit.damage = hit.damage * static_cast<float>(percent + 100) * 0.01f;
  };
  if (target.tag == UnitNames::TAG_BOSS_ENEMY) raise(2 * statLevels.BossDamageUpLv);
  if (target.tag == UnitNames::TAG_FLY_ENEMY) raise(statLevels.FlyEnemyAttackUpLv);
  if (target.tag == UnitNames::TAG_BUILDING_ENEMY) hit.damage = stat_->buildingDamage;
  if (const auto* targetStat = target.Get<StatController>())
    hit.targetHeight = targetStat->flyHeight + targetStat->height * 0.5f;
  return hit;
}

void AttackTower::Fire(Object* target) {
  if (!target || !Bullet) return;
  Shot shot{.from = object->Position() + glm::vec3(0, stat_->height, 0),
            .target = target,
            .hit = SetDamage(*target)};
  const auto* info = object->Get<TowerInfo>();
  if (info && info->m_towerIdx == kTeleportTower) shot.traits.probability = KillChancePercent(stat_->level);
  if (towerAttackType == TowerAttackType::sunken) {
    if (animator_) animator_->SetTrigger("Attack");
    shot.from = target->Position() + kThornOffsetFromTarget;
    shot.hit.targetHeight = 0;
  }
  ProjectileBase::Launch(*Bullet, shot);
  SoundManager::Instance()->SPlayArrowOneShot();
}

}  // namespace drask
