#include "game/battle/units/HitPoints.h"

#include "engine/look/Figure.h"
#include "game/battle/enemies/EnemyStateController.h"
#include "game/battle/units/HpBars.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/core/EffectTemplates.h"
#include "game/core/Numbers.h"
#include "game/stats/StatCalculation.h"

namespace drask {

using namespace engine;

namespace {

const Tag kPoison{"Poison"};
constexpr int kPoisonTicks = 5;
constexpr float kPoisonTickSeconds = 3;

}  // namespace

float ReducedByResistance(float value, float resistance) {
  if (resistance > 90) return value * 0.1f;
  return resistance > 0 ? value * (1 - resistance * 0.01f) : value;
}

void HitPoints::OnCreate() {
  stat = object->Get<StatController>();
  figure = object->Get<Figure>();
  animator = object->Get<Animator>();
  col = object->Get<Collider>();
  enemyStateController = object->Get<EnemyStateController>();
}

void HitPoints::OnDisable() {
  StopPoison();
  KillHpBar();
  StopAll();
}

void HitPoints::TakeDamage(const DamageKind& kind, float value, float armorPenetration, int heroIdx,
                           float resistance) {
  if (currentHp == 0) return;
  float amount = ReducedByResistance(value, resistance);
  if (kind.isPercent) amount = amount * 0.01f * static_cast<float>(stat->finalHp);
  if (kind.isReducedByArmor) amount *= ArmorFactor(armor, armorPenetration);
  const auto damage = SaturatingCast<uint64_t>(ScaledDamage(kind, amount));

  currentHp -= std::min(damage, currentHp);
  if (kind.countsInStatistics) CountDamage(static_cast<float>(damage), heroIdx);
  if (figure && damage > 0) figure->Flinch(flinchDelay);
  OnHurt(kind, heroIdx);
  HPbar();
  if (currentHp == 0) Die();
  if (kind.numberShown == NumberShown::Always ||
      (kind.numberShown == NumberShown::DependsOnUnit && ShowsDamageNumberByDefault()))
    CombatText::Instance()->Show(kind.style, object->Position() + glm::vec3(0, stat->flyHeight, 0), damage);
}

void HitPoints::Heal(uint64_t amount) {
  currentHp += std::min(amount, totalHp - std::min(currentHp, totalHp));
}

bool HitPoints::IsPoisoned() const { return TimedEffects::Of(*object).Has(kPoison); }

void HitPoints::StartPoison(std::function<void()> onTick) {
  Object* fumes = nullptr;
  if (EffectTemplates::PoisonEffect && !IsPoisoned())
    fumes = &object->world.pool.Spawn(*EffectTemplates::PoisonEffect, object);
  const auto tint = [state = enemyStateController](int value) {
    if (state) state->SetStateColor(EnemyStateController::Poisoned, value);
  };
  tint(1);
  TimedEffects::Of(*object).Give({.kind = kPoison,
                                  .seconds = kPoisonTicks * kPoisonTickSeconds,
                                  .stacking = TimedEffects::Stacking::Renews,
                                  .visual = fumes,
                                  .tickInterval = kPoisonTickSeconds,
                                  .onTick = std::move(onTick),
                                  .onEnd = [tint] { tint(0); }});
}

void HitPoints::StopPoison() { TimedEffects::Of(*object).End(kPoison); }

void HitPoints::HPbar() { HpBars::Instance()->Show(*this); }

void HitPoints::KillHpBar() {
  if (HpBars* bars = HpBars::Instance()) bars->Hide(*object);
}

}  // namespace drask
