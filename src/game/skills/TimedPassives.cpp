#include "game/skills/TimedPassives.h"

#include "engine/object/Show.h"
#include "game/battle/Battles.h"
#include "game/battle/blows/NearbyUnits.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/core/Effects.h"
#include "game/core/GameFlow.h"
#include "game/core/UnitNames.h"
#include "game/sound/SoundManager.h"

namespace drask {

using namespace engine;

namespace {

using State = Battle::State;
using S = SkillData;

constexpr float kExplosionDelay = 0.5f, kDamageDelay = 0.3f;  // seconds
constexpr float kLastPowerHpFraction = 0.1f;  // of the hero's hit points; with fewer, LastPower begins
constexpr float kInvincibleCycle = 10;        // seconds

}  // namespace

void TimedPassive::OnCreate() {
  hpController = object->Get<HPController>();
  stat = object->Get<StatController>();
  heroInfo = object->Get<HeroInfo>();
}

bool TimedPassive::HasTableValues() const { return heroInfo->m_star >= 1 && heroInfo->m_star <= kMaxStar; }

float TimedPassive::Value(PerStar<float> S::*column) const {
  return (SkillTable()[skill_].*column)[heroInfo->m_star - 1];
}

float TimedPassive::SpellDamage(float base, float percent) const {
  return std::trunc(base * percent * 0.01f * (stat->itemBonusSpellDamage + 100) * 0.01f);
}

// ---- Bombs

void ExplosionAtDeath::OnStep() {
  if (isUsed_ || !hpController->isDead || !HasTableValues()) return;
  if (!Battles::Instance().isBattleActive()) return;
  isUsed_ = true;
  Start(Bomb());
}

Routine ExplosionAtDeath::Bomb() {
  co_await Seconds(kExplosionDelay);
  if (BombEffect) {
    ShowEffect(BombEffect, object->Position() + object->Rotation() * glm::vec3(0, 0, 1));
    SoundManager::Instance()->ExplosionSound();
  }
  co_await Seconds(kDamageDelay);
  const float percent = Value(&S::values);
  for (EnemyHpController* enemy : NearbyIgnoringHeight<EnemyHpController>(object->world, object->Position(),
                                                                          Value(&S::ranges), kEnemyMask)) {
    const Tag& kind = enemy->object->tag;
    if (kind != UnitNames::TAG_ENEMY && kind != UnitNames::TAG_BOSS_ENEMY) continue;
    const float base = kind == UnitNames::TAG_ENEMY ? stat->groundDamage : stat->bossDamage;
    enemy->GetTrueDamage(SpellDamage(base, percent), heroInfo->m_heroIdx, /*dmgDisplay=*/true,
                         stat->itemRdOffset);
  }
}

// ---- The last fight

void LastPower::OnStep() {
  if (isUsed_ || hpController->totalHp == 0 || !HasTableValues()) return;
  if (Battles::Instance().state() == State::Wait) return;
  const float hpFraction =
      static_cast<float>(hpController->currentHp) / static_cast<float>(hpController->totalHp);
  if (hpFraction >= kLastPowerHpFraction) return;
  isUsed_ = true;
  StandUp();
  Start(InitLastPower());
}

void LastPower::StandUp() {
  HPController& hp = *hpController;
  const bool wasDead = hp.isDead;
  if (wasDead) hp.HPreset(kLastPowerHpFraction * 100);  // keeps the hero from leaving the field
  hp.currentHp =
      std::max<uint64_t>(1, static_cast<uint64_t>(static_cast<float>(hp.totalHp) * kLastPowerHpFraction));
  if (auto* animator = object->Get<Animator>())
    animator->SetTrigger(wasDead ? UnitNames::ANIM_REVIVE : UnitNames::ANIM_SKILL);
  if (auto* mover = object->Get<TankerMoveController>()) {
    mover->DropTarget();
    mover->heroState = MoveBase::HeroState::Idle;
  }
}

Routine LastPower::InitLastPower() {
  const float seconds = Value(&S::durations);
  ShowFlames(true);
  hpController->SetInv(true, seconds);
  TimedEffects::Of(*object).Give(
      {.kind = "LastPower",
       .seconds = seconds,
       .statChanges = {{&UnitStats::bonusMoveSpeedPercent, Value(&S::values)},
                       {&UnitStats::bonusAttackSpeedPercent, Value(&S::values2)},
                       {&UnitStats::bonusAttackDamagePercent, Value(&S::values3)}}});
  SoundManager::Instance()->LastPowerSound();
  co_await Seconds(seconds);
  ShowFlames(false);
  // The hero only survives if the player has left the battle meanwhile.
  if (Battles::Instance().state() != State::Wait) hpController->ForceDeath();
}

void LastPower::ShowFlames(bool on) {
  for (Object* flames : {LastPowerEffectL, LastPowerEffectR})
    if (flames) flames->SetActive(on);
}

// ---- Temporary invincibility

Routine SelfInvincibilityTerm::InitInvincibility() {
  while (true) {
    const float seconds = HasTableValues() ? Value(&S::durations) : 0;
    co_await Seconds(std::max(kInvincibleCycle - seconds, 0.0f));
    if (!HasTableValues()) continue;
    hpController->SetInv(true, seconds);
    Show(InvParticle);
    co_await Seconds(seconds);
    Hide(InvParticle);
  }
}

void SelfInvincibilityTerm::OnDisable() { Hide(InvParticle); }

// ---- Damage to all enemies nearby

void NewDeathlyLook::OnStep() {
  const State state = Battles::Instance().state();
  const bool isFighting = state != State::Wait && state != State::Clear && !GameFlow::Instance().isGameOver;
  if (DeathlyLookPref && DeathlyLookPref->IsActive() != isFighting) DeathlyLookPref->SetActive(isFighting);
}

Routine NewDeathlyLook::Init() {
  while (true) {
    if (!HasTableValues()) {
      co_await NextFrame();
      continue;
    }
    if (Battles::Instance().state() != State::Wait) HurtNearby();
    co_await Seconds(Value(&S::values2));
  }
}

void NewDeathlyLook::HurtNearby() {
  std::vector<Collider*> bodies;
  object->world.physics->OverlapBox(object->Position(), glm::vec3(Value(&S::ranges)), {1, 0, 0, 0},
                                    kEnemyMask, bodies);
  for (const Collider* body : bodies) {
    auto* enemy = body->object->Get<EnemyHpController>();
    const Tag& kind = body->object->tag;
    if (!enemy) continue;
    if (kind == UnitNames::TAG_BOSS_ENEMY)
      enemy->GetTrueDamage(SpellDamage(stat->bossDamage, Value(&S::values3)), heroInfo->m_heroIdx,
                           /*dmgDisplay=*/true, stat->itemRdOffset);
    else if (kind == UnitNames::TAG_ENEMY || kind == UnitNames::TAG_FLY_ENEMY)
      enemy->GetTruePercentDamage(Value(&S::values), heroInfo->m_heroIdx, stat->itemRdOffset);
  }
}

}  // namespace drask
