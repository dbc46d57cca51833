#include "game/battle/units/EnemyStateController.h"

#include "engine/look/Visible.h"
#include "game/battle/units/EnemyHpController.h"
#include "game/battle/units/EnemyMoveController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/battle/waves/WaveManager.h"
#include "game/core/GameManager.h"
#include "game/stats/StatController.h"

namespace drask {

using namespace engine;

namespace {

const Tag kStun{"Stun"};
constexpr float kStunHeight = 1.2f;  // above the head
constexpr float kArmorHeight = 0.8f;

}  // namespace

void EnemyStateController::OnCreate() {
  enemyMoveController_ = object->Get<EnemyMoveController>();
  enemyHpController_ = object->Get<EnemyHpController>();
  stat_ = object->Get<StatController>();
  object->CollectInChildren(figure_);
}

void EnemyStateController::OnEnable() {
  isInfectedPoisonField = false;
  isDecreasedArmor = false;
  SetStateColor(AllColours, 0);
}

void EnemyStateController::OnDisable() { object->world.pool.Despawn(armorMark_); }

void EnemyStateController::Stun(float duration) {
  EnemyMoveController* mover = enemyMoveController_;
  if (!mover || mover->heroState == MoveBase::HeroState::Dead) return;
  mover->heroState = MoveBase::HeroState::Stun;
  if (mover->animator) mover->animator->Rebind();

  Object* stars = nullptr;
  if (GameManager::StunParticle) {
    const glm::vec3 place = object->Position() + glm::vec3(0, stat_->height + kStunHeight, 0);
    stars =
        &object->world.pool.Spawn(*GameManager::StunParticle, WaveManager::Instance()->SkillEffectContainer,
                                  [&](Object& made) { made.SetPosition(place); });
  }
  TimedEffects::Of(*object).Give({.kind = kStun, .seconds = duration, .icon = stars, .onEnd = [mover] {
                                    if (mover->heroState != MoveBase::HeroState::Stun) return;
                                    mover->heroState = MoveBase::HeroState::Idle;
                                    if (mover->agent) mover->agent->isStopped = false;
                                  }});
}

void EnemyStateController::PoisonFieldStart(float duration, float percentDmg, float term, int heroIdx,
                                            float rdOffset) {
  isInfectedPoisonField = true;
  Start(InitPoisonField(duration, percentDmg, term, heroIdx, rdOffset));
}

Routine EnemyStateController::InitPoisonField(float duration, float percentDmg, float term, int heroIdx,
                                              float rdOffset) {
  for (float passed = term;; passed += term) {
    enemyHpController_->GetTruePercentDamage(percentDmg, heroIdx, rdOffset);
    if (passed >= duration || enemyHpController_->currentHp == 0) break;
    co_await Seconds(term);
  }
  isInfectedPoisonField = false;
}

void EnemyStateController::DecreasedArmor() {
  if (isDecreasedArmor) return;
  isDecreasedArmor = true;
  if (!GameManager::DeArmorEffect) return;
  const float top = (stat_->height + stat_->flyHeight) / object->LocalScale().y + kArmorHeight;
  armorMark_ = object->world.pool.Spawn(*GameManager::DeArmorEffect, object, [&](Object& made) {
    made.SetLocalPosition({0, top, 0});
  });
}

void EnemyStateController::SetStateColor(int type, int value) {
  if (object->tag == GameManager::TAG_BUILDING_ENEMY) return;
  const auto share = static_cast<float>(value);
  for (Visible* part : figure_) {
    if (type == AllColours || type == Cold) part->look.freeze = share;
    if (type == AllColours || type == Poisoned) part->look.poison = share;
    if (type == AllColours || type == Marked) part->look.armorBreak = share;
  }
}

}  // namespace drask
