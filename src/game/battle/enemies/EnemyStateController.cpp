#include "game/battle/enemies/EnemyStateController.h"

#include "engine/look/Drawable.h"
#include "game/battle/Battles.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/enemies/EnemyMoveController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/core/EffectTemplates.h"
#include "game/core/UnitNames.h"

namespace drask {

using namespace engine;

namespace {

const Tag kStun{"Stun"};
const Tag kPoisonField{"PoisonField"};
constexpr float kStunHeight = 1.2f;  // above the head
constexpr float kArmorMarkHeight = 0.8f;

}  // namespace

void EnemyStateController::OnCreate() {
  enemyMoveController_ = object->Get<EnemyMoveController>();
  enemyHpController_ = object->Get<EnemyHpController>();
  stat_ = object->Get<StatController>();
  object->CollectInChildren(figureParts_);
}

void EnemyStateController::OnEnable() {
  isDecreasedArmor = false;
  SetStateColor(AllColours, 0);
}

void EnemyStateController::OnDisable() { object->world.pool.Despawn(armorMark_); }

void EnemyStateController::Stun(float duration) {
  EnemyMoveController* mover = enemyMoveController_;
  if (!mover || mover->heroState == MoveBase::HeroState::Dead) return;
  mover->heroState = MoveBase::HeroState::Idle;
  if (mover->animator && !mover->IsFrozen()) mover->animator->Reset();

  Object* stunEffect = nullptr;
  if (EffectTemplates::StunParticle) {
    const glm::vec3 position = object->Position() + glm::vec3(0, stat_->height + kStunHeight, 0);
    stunEffect =
        &object->world.pool.Spawn(*EffectTemplates::StunParticle, Battles::Instance().SkillEffectContainer,
                                  [&](Object& effect) { effect.SetPosition(position); });
  }
  TimedEffects::Of(*object).Give({.kind = kStun,
                                  .seconds = duration,
                                  .preventedActions = TimedEffects::Everything,
                                  .visual = stunEffect});
}

bool EnemyStateController::IsInfected() const { return TimedEffects::Of(*object).Has(kPoisonField); }

void EnemyStateController::PoisonFieldStart(float duration, float percentDmg, float term, int heroIdx,
                                            float rdOffset) {
  TimedEffects::Of(*object).Give({.kind = kPoisonField,
                                  .seconds = duration,
                                  .tickInterval = term,
                                  .onTick = [hp = enemyHpController_, percentDmg, heroIdx, rdOffset] {
                                    hp->GetTruePercentDamage(percentDmg, heroIdx, rdOffset);
                                  }});
}

void EnemyStateController::DecreasedArmor() {
  if (isDecreasedArmor) return;
  isDecreasedArmor = true;
  if (!EffectTemplates::DeArmorEffect) return;
  const float top = (stat_->height + stat_->flyHeight) / object->LocalScale().y + kArmorMarkHeight;
  armorMark_ = object->world.pool.Spawn(*EffectTemplates::DeArmorEffect, object, [&](Object& effect) {
    effect.SetLocalPosition({0, top, 0});
  });
}

void EnemyStateController::MendArmor() {
  isDecreasedArmor = false;
  object->world.pool.Despawn(armorMark_);
  if (std::exchange(stat_->deArmorPercent, 0) > 0) stat_->calculateStat();
}

void EnemyStateController::SetStateColor(int type, int value) {
  if (object->tag == UnitNames::TAG_BUILDING_ENEMY) return;
  const auto strength = static_cast<float>(value);
  for (Drawable* part : figureParts_) {
    if (type == AllColours || type == Cold) part->appearance.freeze = strength;
    if (type == AllColours || type == Poisoned) part->appearance.poison = strength;
    if (type == AllColours || type == ArmorBroken) part->appearance.armorBreak = strength;
  }
}

}  // namespace drask
