// Which battle runs, what everyone may ask about it, and how it is left.
#pragma once

#include "engine/ui/Signal.h"
#include "game/battle/Battle.h"

namespace drask {

class Battles {
 public:
  static Battles& Instance();

  Battle* Running() const { return running_; }  // none between battles
  // A battle of this kind, in the place of whatever was there.
  template <class T, class... Args>
  T& Prepare(Args&&... args) {
    T& battle = Stage().Add<T>(std::forward<Args>(args)...);
    running_ = battle;
    return battle;
  }
  void Forget();  // without a way home

  // Questions to the running battle.
  Battle::State state() const { return running_ ? running_->state : Battle::State::Wait; }
  bool isTD() const { return running_ && running_->kind.isTD; }
  bool isDg() const { return running_ && running_->kind.isDg; }
  bool isInfinityMode() const { return running_ && running_->kind.isInfinityMode; }
  bool isFighting() const {  // prepared or begun, and not over
    return state() != Battle::State::Wait && !running_->IsOver();
  }
  bool isWaiting() const { return running_ && running_->isWaiting; }

  void QuitWave();
  void GameOver();  // the running battle is lost
  void Restart();   // leads home from it

  // Enemies and whoever was summoned against them.
  void DestroyEnemyFunc();
  // The field heroes back at their posts, alive and well.
  void SetPositionTroop();
  void SavePositionTroop();

  // The fight itself: skills begin and end with it.
  engine::Signal<> onBegin, onEnd;

  bool isInfinityButtonMode = false;  // the start panel offers the infinity mode
  engine::Ref<engine::Object> SummonedContainer, SkillEffectContainer, Joystick;
  std::vector<engine::Ref<engine::Object>> gateObstacles;

 protected:
  engine::Object* stage = nullptr;  // each battle hangs under it

 private:
  engine::Object& Stage();

  engine::Ref<Battle> running_;
};

}  // namespace drask
