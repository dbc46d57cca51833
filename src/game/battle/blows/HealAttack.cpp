#include "game/battle/blows/HealAttack.h"

#include "game/battle/blows/ProjectileBase.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/units/StatController.h"
#include "game/core/Numbers.h"
#include "game/core/UnitNames.h"
#include "game/sound/SoundManager.h"

namespace drask {

using namespace engine;

void HealAttack::OnCreate() {
  animator_ = object->Get<Animator>();
  stat_ = object->Get<StatController>();
  heroInfo_ = object->Get<HeroInfo>();
}

void HealAttack::SetAttackSpeed(float speed) {
  if (!animator_) return;
  animator_->SetFloat(UnitNames::ANIM_ATTACK_SPEED, std::max(speed, 1.0f));
  attackDelay = speed > 1 ? 0.3f / speed : 0.3f;
}

void HealAttack::SetDamage() {
  const auto computeAmount = [&] {
    return SaturatingCast<int>(std::ceil(stat_->finalDamage * (stat_->healEfficiency + 100) * 0.01f));
  };
  healAmount = computeAmount();
  if (healAmount != 0) return;  // 0: the stats may not have been calculated yet
  stat_->calculateStat();
  healAmount = computeAmount();
}

Routine HealAttack::_Fire(Ref<Object> target) {
  if (!target) co_return;
  if (animator_) animator_->SetTrigger(UnitNames::ANIM_ATTACK_A);
  SetDamage();
  co_await Seconds(attackDelay);
  if (!target || !Bullet) co_return;
  const auto* targetStat = target->Get<StatController>();
  ProjectileBase::Launch(*Bullet, {.from = object->Position() + glm::vec3(0, stat_->height * 0.5f, 0),
                                   .target = target,
                                   .hit = {.damage = static_cast<float>(healAmount),
                                           .targetHeight = targetStat ? targetStat->height : 0,
                                           .heroIdx = heroInfo_ ? heroInfo_->m_heroIdx : Hit::kNoHero}});
  SoundManager::Instance()->SPlayArrowOneShot();
}

}  // namespace drask
