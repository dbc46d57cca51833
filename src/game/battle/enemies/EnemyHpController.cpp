#include "game/battle/enemies/EnemyHpController.h"

#include "engine/look/Figure.h"
#include "game/battle/Battles.h"
#include "game/battle/blows/Hit.h"
#include "game/battle/blows/HitEffects.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/enemies/EnemyMoveController.h"
#include "game/battle/enemies/EnemyStateController.h"
#include "game/battle/enemies/ExpSparks.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/battle/waves/EventEarnings.h"
#include "game/battle/waves/StatisticsManager.h"
#include "game/battle/waves/TargetLists.h"
#include "game/castle/CastleManager.h"
#include "game/core/EffectTemplates.h"
#include "game/core/Effects.h"
#include "game/core/Numbers.h"
#include "game/core/Options.h"
#include "game/core/PlayerProgress.h"
#include "game/core/UnitNames.h"
#include "game/sound/SoundManager.h"
#include "game/stats/TeamBonuses.h"
#include "game/stats/TeamValues.h"
#include "game/ui/CamShake.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kCorpseSeconds = 2;
constexpr float kGiantHeight = 4.2f;  // the death of a taller unit shakes the camera

}  // namespace

void EnemyHpController::OnCreate() {
  HitPoints::OnCreate();
  enemyMoveController = object->Get<EnemyMoveController>();
  battles_ = &Battles::Instance();
}

void EnemyHpController::OnEnable() {
  totalHp = currentHp = stat->finalHp;
  isArmorBroken_ = false;
  armor = stat->finalArmor;
  isDead = false;
  bonusSkillDamage = 0;
  isBoss_ = object->tag == UnitNames::TAG_BOSS_ENEMY;
  if (col) col->SetEnabled(true);
}

// Runs after the spawner has calculated the stats.
void EnemyHpController::OnStart() {
  if (isDead) return;
  totalHp = currentHp = stat->finalHp;
  SetArmor(stat->finalArmor);
}

void EnemyHpController::SetArmor(float value) { armor = isArmorBroken_ ? std::min(value, 0.0f) : value; }

void EnemyHpController::BreakArmor() {
  isArmorBroken_ = true;
  SetArmor(armor);
}

float EnemyHpController::Resistance(float rdOffset) const { return stat->DraskCommanderPassive - rdOffset; }

void EnemyHpController::GetDamage(float value, float armorPenetration, int heroIdx, float rdOffset) {
  constexpr DamageKind kNormalAttack{.isReducedByArmor = true,
                                     .isNormalAttack = true,
                                     .numberShown = NumberShown::DependsOnUnit,
                                     .style = NumberStyle::OnBoss};
  TakeDamage(kNormalAttack, value, armorPenetration, heroIdx, Resistance(rdOffset));
}

void EnemyHpController::GetDamage(float value, float armorPenetration, NumberStyle pfCase, int heroIdx,
                                  float rdOffset) {
  if (value == 0) return;
  TakeDamage({.isReducedByArmor = true, .numberShown = NumberShown::Always, .style = pfCase}, value,
             armorPenetration, heroIdx, Resistance(rdOffset));
}

void EnemyHpController::GetDamage(const Hit& hit) {
  if (hit.isCritical)
    GetDamage(hit.damage, hit.armorPenetration, NumberStyle::Critical, hit.heroIdx, hit.rdOffset);
  else GetDamage(hit.damage, hit.armorPenetration, hit.heroIdx, hit.rdOffset);
}

void EnemyHpController::GetTrueDamage(float value, int heroIdx, bool dmgDisplay, float rdOffset) {
  const auto numberShown = dmgDisplay ? NumberShown::Always : NumberShown::Never;
  TakeDamage({.isSkill = true, .numberShown = numberShown}, value, 0, heroIdx, Resistance(rdOffset));
}

void EnemyHpController::GetTruePercentDamage(float percentDmg, int heroIdx, float rdOffset) {
  constexpr DamageKind kPercentDamage{.isPercent = true, .numberShown = NumberShown::Always};
  TakeDamage(kPercentDamage, percentDmg, 0, heroIdx, Resistance(rdOffset));
}

void EnemyHpController::GetPercentDamage(float percentDmg, float armorPenetration, int heroIdx,
                                         float rdOffset) {
  constexpr DamageKind kPercentWithArmor{.isPercent = true,
                                         .isReducedByArmor = true,
                                         .countsInStatistics = false,
                                         .numberShown = NumberShown::DependsOnUnit,
                                         .style = NumberStyle::OnBoss};
  TakeDamage(kPercentWithArmor, percentDmg, armorPenetration, heroIdx, Resistance(rdOffset));
}

// The bosses of events have a negative resistance, which raises damage. Damage that is a percentage of their
// many hit points is reduced instead: otherwise it would outweigh all other damage.
float EnemyHpController::ScaledDamage(const DamageKind& kind, float amount) const {
  constexpr float kPercentDamageFactor = 0.05f;
  if (stat->DraskCommanderPassive < 0)
    amount *= kind.isPercent ? kPercentDamageFactor : 1 - stat->DraskCommanderPassive * 0.01f;
  if (!kind.isSkill) return amount;
  return amount * (100 + bonusSkillDamage + TeamValues::Instance().MageMasterValue) * 0.01f;
}

void EnemyHpController::CountDamage(float amount, int heroIdx) {
  StatisticsManager::Instance()->SumDmg[heroIdx] += amount;
}

// In a dungeon an enemy walks to the hero who hits it, unless it is busy.
void EnemyHpController::OnHurt(const DamageKind& kind, int heroIdx) {
  EnemyMoveController* mover = enemyMoveController;
  if (!battles_->field().hasDungeonRules || !mover || !mover->agent || !mover->effects->MayMove() ||
      currentHp == 0)
    return;
  const bool isBusy =
      kind.isNormalAttack ? mover->target : mover->heroState == MoveBase::HeroState::Attacking;
  const Object* heroes = FieldUnits::Instance().HeroContainer;
  if (isBusy || !heroes) return;
  for (const Object* hero : heroes->Children()) {
    const auto* info = hero->Get<HeroInfo>();
    if (!info || info->m_heroIdx != heroIdx) continue;
    mover->agent->SetEnabled(true);
    mover->agent->isStopped = false;
    if (animator) animator->SetBool(UnitNames::ANIM_MOVE, true);
    mover->agent->SetDestination(hero->Position());
  }
}

void EnemyHpController::Poisoning(float damagePercent, int heroIdx, float rdOffset) {
  if (currentHp == 0) return;
  StartPoison([=, this] { GetTruePercentDamage(damagePercent, heroIdx, rdOffset); });
}

void EnemyHpController::GetHeal(int value) {
  Heal(static_cast<uint64_t>(std::max(value, 0)));
  HPbar();
}

void EnemyHpController::GetHealPercent(float value) {
  Heal(SaturatingCast<uint64_t>(static_cast<float>(currentHp) * value * 0.01f));
  HPbar();
}

void EnemyHpController::HPbar() {
  HitPoints::HPbar();
  if (Battle* battle = battles_->Running()) battle->OnEnemyHpChanged(*this);
}

void EnemyHpController::Die() {
  if (isDead) return;
  StopPoison();
  GiveExpAndMana();
  LeaveBattle();
  if (enemyMoveController) enemyMoveController->SetDead();
  Start(DieDelay());
}

void EnemyHpController::GiveExpAndMana() {
  PlayerProgress::Instance().EarnExp(stat->finalExp);
  CastleManager::Instance()->hmController->RecoverMp(TeamBonuses::Instance().manaTowerValue);
}

// Removes the enemy from the target lists and from physics.
void EnemyHpController::LeaveBattle() {
  isDead = true;
  TargetLists::Instance().RemoveEnemy(*object);
  if (col) col->SetEnabled(false);
}

void EnemyHpController::ForceDeath() {
  currentHp = 0;
  KillHpBar();
  Die();
}

void EnemyHpController::Suicide() {
  currentHp = 0;
  LeaveBattle();
  object->world.pool.Despawn(object);
}

void EnemyHpController::Vanish() {
  if (isDead) return;
  currentHp = 0;
  KillHpBar();
  StopPoison();
  LeaveBattle();
  if (enemyMoveController) enemyMoveController->SetDead();
  if (figure) figure->Vanish();
  object->world.pool.Despawn(object, Figure::kVanishSeconds);
}

Routine EnemyHpController::DieDelay() {
  if (animator) animator->SetBool(UnitNames::ANIM_DIE, true);
  object->tag = UnitNames::TAG_DEAD;
  HitEffects::Instance().ShowFall(*object);
  ExpSparks::Instance().Add(object->Position() + glm::vec3(0, stat->flyHeight + 1, 0));
  if (isBoss_ || stat->height > kGiantHeight)
    CamShake::Instance()->ShakeShot(/*duration=*/0.35f, /*magnitude=*/0.12f);
  if (Options::Instance().isCoinEff == 1)
    ShowEffect(EffectTemplates::CoinEffects, object->Position() + glm::vec3(0, stat->flyHeight, 0));
  SoundManager* sound = SoundManager::Instance();
  if (EnemyDeathAudio) sound->EnemyDeathSound(EnemyDeathAudio, Volume);
  else sound->SPlayEnemyDeath1();
  co_await Seconds(kCorpseSeconds);
  EnemySpawner::Instance().CountDeath(isBoss_);
  object->world.pool.Despawn(object);
}

}  // namespace drask
