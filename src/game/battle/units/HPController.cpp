#include "game/battle/units/HPController.h"

#include "game/battle/blows/NearbyUnits.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/battle/waves/StatisticsManager.h"
#include "game/core/Effects.h"
#include "game/core/Numbers.h"
#include "game/core/UnitNames.h"
#include "game/sound/SoundManager.h"
#include "game/stats/StatLevels.h"
#include "game/stats/TeamBonuses.h"
#include "game/stats/TeamValues.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kFlinchDelay = 0.3f;  // seconds from the damage until the figure leans back
constexpr float kExplosionDelay = 1;  // seconds from the unit's death, for a body bomb
const Tag kInvincible{"Invincible"};

}  // namespace

void HPController::OnCreate() {
  HitPoints::OnCreate();
  heroInfo = object->Get<HeroInfo>();
  flinchDelay = kFlinchDelay;
}

void HPController::OnEnable() {
  totalHp = stat->finalHp;
  if (!revived) currentHp = totalHp;
  armor = stat->finalArmor;
  isDead = revived = isInvincibility = false;
  if (col) col->SetEnabled(true);
}

// Resets what the last use of this object left; passives and stats set it anew. OnEnable can't do this for
// wall heroes, whose HPController is disabled.
void HPController::OnReuse() {
  totalHp = currentHp = 0;
  isDead = revived = isInvincibility = OnBodyBomb = false;
  thornDamagePercent = 0;
}

void HPController::OnStart() { Start(UpdateHP()); }

// Sets the hit points again after all components have changed the stats.
Routine HPController::UpdateHP() {
  co_await NextFrame();
  if (isDead) co_return;
  totalHp = currentHp = stat->finalHp;
}

// This component is disabled for units on the wall: the castle takes their damage, area damage included.
void HPController::TakeUnlessImmune(const DamageKind& kind, float value, float armorPenetration) {
  if (!enabled() || isInvincibility) return;
  // Units without a HeroInfo are counted in the last slot of the statistics, which isn't shown.
  TakeDamage(kind, value, armorPenetration, heroInfo ? heroInfo->m_heroIdx : StatisticsManager::kSlots - 1,
             TeamBonuses::Instance().debuffEnemyDamagePercent + stat->InspirationValue);
}

void HPController::GetDamage(float value, float armorPenetration) {
  constexpr DamageKind kNormalAttack{.isReducedByArmor = true,
                                     .isNormalAttack = true,
                                     .numberShown = NumberShown::DependsOnUnit,
                                     .style = NumberStyle::OnAlly};
  TakeUnlessImmune(kNormalAttack, value, armorPenetration);
}

void HPController::GetTrueDamage(float value) {
  constexpr DamageKind kTrue{.numberShown = NumberShown::Always, .style = NumberStyle::TrueOnAlly};
  TakeUnlessImmune(kTrue, value, 0);
}

void HPController::GetPercentDamage(float percentDmg, float armorPenetration) {
  TakeUnlessImmune({.isPercent = true, .isReducedByArmor = true}, percentDmg, armorPenetration);
}

void HPController::GetTruePercentDamage(float percentDmg) {
  TakeUnlessImmune({.isPercent = true}, percentDmg, 0);
}

float HPController::ScaledDamage(const DamageKind&, float amount) const {
  return amount * (100 - stat->itemDamageReduction) * 0.01f;
}

void HPController::CountDamage(float amount, int heroIdx) {
  StatisticsManager::Instance()->SumDef[heroIdx] += amount;
}

bool HPController::ShowsDamageNumberByDefault() const {
  return object->tag == UnitNames::TAG_TANKER_HERO || object->tag == UnitNames::TAG_TOWER;
}

void HPController::Poisoning(float damagePercent) {
  if (!enabled() || currentHp == 0 || object->tag == UnitNames::TAG_SUMMONED ||
      object->tag == UnitNames::TAG_TOWER)
    return;
  constexpr float kResistancePerLevel = 0.5f;  // percent per level
  const float unresistedPercent =
      100 - kResistancePerLevel * static_cast<float>(StatLevels::Instance().AntiToxicLv);
  const float percent =
      damagePercent * unresistedPercent * 0.01f * (100 - TeamValues::Instance().PoisonMasteryValue) * 0.01f;
  StartPoison([this, percent] { GetTruePercentDamage(percent); });
}

float HPController::HealFactor() const {
  return 1 + 0.03f * static_cast<float>(StatLevels::Instance().HpRegenLv);
}

void HPController::GetHeal(float value) {
  if (isDead || !object->IsActive()) return;
  Heal(SaturatingCast<uint64_t>(HealFactor() * value));
  HPbar();
}

void HPController::GetHealPercent(float value) { GetHeal(static_cast<float>(totalHp) * value * 0.01f); }

void HPController::GetHealCheck(uint64_t value) {
  Heal(SaturatingCast<uint64_t>(HealFactor() * static_cast<float>(value)));
}

// A dead unit that still lies on the field stands up there, and is not removed.
void HPController::StandUp() {
  if (isDead) KillDieCoroutine();
  if (isDead && col) col->SetEnabled(true);
  isDead = false;
  if (animator) animator->SetBool(UnitNames::ANIM_DIE, false);
}

void HPController::HPreset() {
  KillHpBar();
  totalHp = currentHp = stat->finalHp;
  StandUp();
}

void HPController::HPreset(float percent) {
  KillHpBar();
  if (percent < 0 || percent > 100) return;
  revived = !object->IsActive();  // tells OnEnable to keep these hit points
  StandUp();
  currentHp = SaturatingCast<uint64_t>(static_cast<float>(totalHp) * percent * 0.01f);
}

void HPController::SetInv(bool isInv, float duration) {
  isInvincibility = isInv;
  TimedEffects::Of(*object).Give({.kind = kInvincible,
                                  .seconds = duration,
                                  .stacking = TimedEffects::Stacking::KeepsLaterEnd,
                                  .onEnd = [this] { isInvincibility = false; }});
}

void HPController::Die() {
  StopPoison();
  if (auto* mover = object->Get<TankerMoveController>()) {
    mover->heroState = MoveBase::HeroState::Dead;
    if (mover->agent && mover->agent->enabled()) mover->agent->isStopped = true;
  }
  BeginDying();
}

void HPController::ForceDeath() {
  currentHp = 0;
  KillHpBar();
  StopPoison();
  BeginDying();
}

void HPController::BeginDying() {
  if (animator) animator->SetBool(UnitNames::ANIM_DIE, true);
  if (col) col->SetEnabled(false);
  if (isDead) return;
  isDead = true;
  onDying.Call();
  dyingRoutine_ = Routines::Run(_AllyDieDelay(), {.tag = "Dying", .owner = object});
}

// Ends the routine of this unit only, not those of other units that die at the same time.
void HPController::KillDieCoroutine() { Routines::Kill(dyingRoutine_); }

Routine HPController::_AllyDieDelay() {
  SoundManager* sound = SoundManager::Instance();
  if (deathSound) sound->EnemyDeathSound(deathSound, Volume);
  else sound->SPlayAllyDeath1();
  co_await Seconds(OnBodyBomb ? kExplosionDelay : kSecondsUntilRemoval);
  if (OnBodyBomb) Explode();

  // Prepares the unit for its next use. This kills the running routine, too, which has no effect: a killed
  // routine runs to its next co_await, and none follows.
  HPreset();
  if (object->tag != UnitNames::TAG_SUMMONED) {
    object->SetActive(false);
    co_return;
  }
  ShowEffect(MirrorDieEffect, object->Position());
  object->world.pool.Despawn(object);
}

void HPController::Explode() {
  const glm::vec3 position = object->Position();
  ShowEffect(BodyBombEffect, position);
  SoundManager::Instance()->ExplosionBodySound();
  const float damage = BodyBombMultiply * static_cast<float>(totalHp) * 0.01f;
  for (EnemyHpController* enemy :
       NearbyIgnoringHeight<EnemyHpController>(object->world, position, BodyBombRange, kEnemyMask))
    enemy->GetTrueDamage(damage, BodyBombHeroIdx, /*dmgDisplay=*/true, /*rdOffset=*/0);
}

}  // namespace drask
