#include "game/battle/blows/Attack.h"

#include "game/battle/blows/HitEffects.h"
#include "game/battle/blows/NearbyUnits.h"
#include "game/battle/blows/ProjectileBase.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/enemies/EnemyStateController.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/castle/CastleManager.h"
#include "game/core/EffectTemplates.h"
#include "game/core/Effects.h"
#include "game/core/Numbers.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Wallet.h"
#include "game/sound/SoundManager.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kAttackDelay = 0.3f;  // seconds from the swing to the hit or shot, at attack speed 1
constexpr float kWhirlRange = 5;
// Above this castle troop level, the arrow sound is played only once for about twelve shots.
constexpr int kSharedSoundTroopLevel = 50;
constexpr float kArrowTierBonus = 0.05f;
// The player is warned when less than this share of the castle's hit points is left.
constexpr float kWarningHpFraction = 0.3f;

}  // namespace

void Attack::OnCreate() {
  isMelee = !Bullet;
  OriginBullet = Bullet;
  animator = object->Get<Animator>();
  stat = object->Get<StatController>();
  heroInfo = object->Get<HeroInfo>();
}

void Attack::SetAttackSpeed(float speed) {
  if (!animator) return;
  animator->SetFloat(UnitNames::ANIM_ATTACK_SPEED, std::max(speed, 1.0f));
  attackDelay = speed > 1 ? kAttackDelay / speed : kAttackDelay;
}

void Attack::ChangeArcherBullet() {
  const auto tier = static_cast<size_t>(FieldUnits::Instance().typeArrow);
  if (object->tag != UnitNames::TAG_ARCHER || tier >= Bullets.size()) return;
  Bullet = Bullets[tier];
  arrowFactor = 1 + kArrowTierBonus * static_cast<float>(tier);
}

void Attack::ResetBullet() {
  if (OriginBullet) Bullet = OriginBullet;
}

Hit Attack::SetDamage(const Object& target) const {
  Hit hit{.armorPenetration = stat->finalAp, .rdOffset = stat->itemRdOffset};
  if (heroInfo) hit.heroIdx = heroInfo->m_heroIdx;
  const Tag& kind = target.tag;
  hit.damage = kind == UnitNames::TAG_ENEMY            ? stat->groundDamage
               : kind == UnitNames::TAG_BOSS_ENEMY     ? stat->bossDamage
               : kind == UnitNames::TAG_FLY_ENEMY      ? stat->flyDamage
               : kind == UnitNames::TAG_BUILDING_ENEMY ? stat->buildingDamage
                                                       : stat->normalDamage;
  hit.damage *= arrowFactor;
  if (const auto* targetStats = target.Get<StatController>())
    hit.targetHeight = targetStats->flyHeight + targetStats->height * 0.5f;
  return hit;
}

// Damage and critical hits are decided when the swing starts.
Hit Attack::Swing(const Object& target) {
  Hit hit = SetDamage(target);
  hit.isCritical =
      stat->criticalProbability > 0 && object->world.random.Float(0, 100) < stat->criticalProbability;
  if (animator) animator->SetTrigger(hit.isCritical ? UnitNames::ANIM_ATTACK_B : UnitNames::ANIM_ATTACK_A);
  return hit;
}

Routine Attack::_Fire(Ref<Object> target, EnemyHpController* targetHp) {
  return Fire(target, targetHp, 0, 1);
}

// The shots of a volley start side by side, after twice the usual delay.
Routine Attack::_Fire(Ref<Object> target, EnemyHpController* targetHp, int idx) {
  const auto number = static_cast<float>(idx);
  const float sideOffset = idx == 0 ? 0 : idx % 2 == 1 ? number + 0.8f : -0.8f * number;
  return Fire(target, targetHp, sideOffset, 2);
}

Routine Attack::Fire(Ref<Object> target, EnemyHpController* targetHp, float sideOffset,
                     float attackDelayFactor) {
  if (!target) co_return;
  Hit hit = Swing(*target);
  const float nonCriticalDamage = hit.damage;  // critical hits don't raise what the unit gains
  if (hit.isCritical) hit.damage *= stat->criticalCoefficent;

  if (isMelee && isWhirlWind2) {
    WhirlAround();
  } else {
    const float delay = isMelee ? attackDelay : attackDelay * attackDelayFactor;
    if (delay > 0) co_await Seconds(delay);
    if (!target && !isMelee) co_return;
    if (isMelee) Strike(target, targetHp, hit);
    else Shoot(*target, hit, sideOffset);
  }
  GainFromAttack(nonCriticalDamage);
}

void Attack::WhirlAround() {
  SoundManager::Instance()->WheelWindOneShotSound();
  const float damage = whirlWind2DmgPercent * 0.01f * stat->finalDamage;
  const int hero = heroInfo ? heroInfo->m_heroIdx : Hit::kNoHero;
  for (EnemyHpController* enemy :
       NearbyIgnoringHeight<EnemyHpController>(object->world, object->Position(), kWhirlRange, kEnemyMask))
    enemy->GetTrueDamage(damage, hero, /*dmgDisplay=*/true, stat->itemRdOffset);
}

bool Attack::SplashHits(const Object& enemy) const { return enemy.tag != UnitNames::TAG_FLY_ENEMY; }

void Attack::Strike(Object* target, EnemyHpController* targetHp, const Hit& hit) {
  SoundManager* sound = SoundManager::Instance();
  if (target && splashRange != 0) {
    const glm::vec3 middle = target->Position();
    for (EnemyHpController* enemy :
         NearbyIgnoringHeight<EnemyHpController>(object->world, middle, splashRange, kEnemyMask)) {
      if (!SplashHits(*enemy->object)) continue;
      enemy->GetDamage(hit);
      if (!SplashEffect) continue;
      ShowEffect(SplashEffect, middle);
      sound->MildKickSound();
    }
  } else if (target) {
    HitEffects::Instance().ShowHit(*object, *target, 0);
    targetHp->GetDamage(hit);
    ReduceArmor(*target);
    if (poisonDamagePercent > 0 && target->tag == UnitNames::TAG_ENEMY)
      targetHp->Poisoning(poisonDamagePercent, hit.heroIdx, stat->itemRdOffset);
  }
  if (attackSound) sound->AttackSound(attackSound, volume);
  else sound->SPlaySword();
}

void Attack::Shoot(Object& target, const Hit& hit, float sideOffset) {
  BeforeShot();
  Shot newShot{.from = object->Position() + glm::vec3(sideOffset, stat->flyHeight + stat->height * 0.5f, 0),
               .target = target,
               .hit = hit,
               .traits = shotTraits};
  newShot.hit.rdOffset = 0;  // shots never reduce the enemies' resistance
  ProjectileBase::Launch(*Bullet, newShot);

  SoundManager* sound = SoundManager::Instance();
  if (arrowSoundClip) sound->SingleArrowShot(arrowSoundClip);
  else if (PlayerProgress::Instance().castleTroopLevel > kSharedSoundTroopLevel) sound->SPlayArrow();
  else sound->SPlayArrowOneShot();
  ReduceArmor(target);
}

void Attack::ReduceArmor(Object& target) {
  if (deArmorPercent <= 0) return;
  if (auto* targetStats = target.Get<StatController>();
      targetStats && targetStats->deArmorPercent != deArmorPercent) {
    targetStats->deArmorPercent = deArmorPercent;
    targetStats->calculateStat();
  }
  if (auto* state = target.Get<EnemyStateController>()) state->DecreasedArmor();
}

void Attack::GainFromAttack(float damage) {
  if (hitHpPercent != 0 || hitHpItem != 0)
    StealHp(hitHpItem + SaturatingCast<int>(damage * hitHpPercent * 0.01f));
  if (hitHpCastle != 0) StealHpCastle(hitHpCastle);
  if (hitMpCastleItem != 0 || hitMpCastle41 != 0) StealMpCastle(hitMpCastleItem + hitMpCastle41);
  if (hitExp != 0) StealExp(hitExp);
  if (hitMithril != 0) StealMithril(hitMithril);
}

void Attack::StealHp(int value) {
  if (auto* health = object->Get<HPController>()) health->GetHeal(value);
  ShowEffect(EffectTemplates::stealHpEffect, object->Position() + glm::vec3(0, stat->height + 1, 0));
}

void Attack::StealHpCastle(int value) {
  CastleManager::Instance()->hmController->RecoverHp(static_cast<uint64_t>(std::max(value, 0)));
}
void Attack::StealMpCastle(int value) { CastleManager::Instance()->hmController->RecoverMp(value); }
void Attack::StealMithril(float value) { Wallet::Instance().EarnMithril(value); }
void Attack::StealExp(float value) { PlayerProgress::Instance().EarnExp(value); }

// ---- Attacks by enemies

Routine Attack::_Fire2(Ref<Object> target) {
  if (!target) co_return;
  if (animator)
    animator->SetTrigger(object->world.random.Int(2) == 0 ? UnitNames::ANIM_ATTACK_A
                                                          : UnitNames::ANIM_ATTACK_B);
  SoundManager* sound = SoundManager::Instance();
  if (mobAtkSound) sound->EnemyAtkSound(mobAtkSound, mobAtkVolume);
  else sound->SPlayEnemyAttack1();

  const float damage = stat->finalDamage;
  if (isMelee && target->tag == UnitNames::TAG_CASTLE) {
    StrikeCastle(*target, damage);
  } else if (isMelee && splashRange != 0) {
    for (HPController* defender :
         Nearby<HPController>(object->world, target->Position(), splashRange, kPlayerUnitMask))
      StrikeDefender(*defender, damage);
  } else if (isMelee) {
    auto* defender = target->Get<HPController>();
    if (!defender) co_return;
    StrikeDefender(*defender, damage);
    ReduceArmor(*target);
    if (poisonDamagePercent > 0) defender->Poisoning(poisonDamagePercent);
  } else {
    co_await Seconds(attackDelay);
    if (!target) co_return;
    ProjectileBase::Launch(
        *Bullet, {.from = object->Position() + glm::vec3(0, stat->flyHeight + stat->height * 0.5f, 0),
                  .target = target,
                  .hit = {.damage = damage, .armorPenetration = stat->finalAp},
                  .attacker = object});
  }
}

void Attack::StrikeCastle(Object& castle, float damage) {
  auto* castleHp = castle.Get<CastleHpMpController>();
  if (!castleHp || !castle.IsActive() || castleHp->currentHp == 0) return;
  castleHp->GetDamage(damage, stat->finalAp);
  HitEffects::Instance().ShowWallHit(*object, kAttackDelay);
  if (static_cast<float>(castleHp->currentHp) / (static_cast<float>(castleHp->maxHp) + 1) >=
      kWarningHpFraction)
    return;
  CastleManager::Instance()->WarnOfLowHp();
}

void Attack::StrikeDefender(HPController& defender, float damage) {
  const auto* targetStats = defender.object->Get<StatController>();
  if (object->tag == UnitNames::TAG_BOSS_ENEMY) damage *= (100 - targetStats->bossResistance) * 0.01f;
  defender.GetDamage(damage, stat->finalAp);
  HitEffects::Instance().ShowHit(*object, *defender.object, kAttackDelay);
  StrikeBack(defender, *object, damage, stat->finalAp, stat->itemRdOffset);
}

void StrikeBack(const HPController& defender, Object& attacker, float damage, float armorPenetration,
                float rdOffset) {
  auto* enemy = attacker.Get<EnemyHpController>();
  if (defender.thornDamagePercent <= 0 || !enemy) return;
  const auto* info = defender.object->Get<HeroInfo>();
  enemy->GetDamage(damage * (defender.thornDamagePercent + 100) * 0.01f, armorPenetration,
                   info ? info->m_heroIdx : Hit::kNoHero, rdOffset);
}

}  // namespace drask
