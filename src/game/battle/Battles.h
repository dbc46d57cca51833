// Which battle runs, what everyone may ask about it, and how it is left.
#pragma once

#include "engine/ui/Signal.h"
#include "game/battle/Battle.h"

namespace drask {

class Battles {
 public:
  static Battles& Instance() { return engine::World::Value<Battles>(); }

  Battle* Running() const { return running_; }  // none between battles
  // Replaces the running battle by one of this kind. Loading a land takes a moment: do it behind the Curtain.
  template <class T, class... Args>
  T& Prepare(Args&&... args) {
    T& battle = Stage().Add<T>(std::forward<Args>(args)...);
    LayOut(battle);
    return battle;
  }
  void Discard();  // ends the running battle without leading home

  // Questions to the running battle.
  Battle::State state() const { return running_ ? running_->state : Battle::State::Wait; }
  const Battlefield& field() const { return *field_; }  // between battles the castle's
  bool isFighting() const {                             // prepared or begun, and not over
    return state() != Battle::State::Wait && !running_->IsOver();
  }
  bool isWaiting() const { return running_ && running_->isWaiting; }

  void QuitWave();
  void GameOver();  // the running battle is lost
  void Restart();   // leads home from it

  // Enemies and whoever was summoned against them.
  void DestroyEnemyFunc();
  // The field heroes back at their posts, alive and well. Who is on the way there walks on.
  void SetPositionTroop();
  void SavePositionTroop();

  // The fight itself: skills begin and end with it.
  engine::Signal<> onBegin, onEnd;

  engine::Ref<engine::Object> SummonedContainer, SkillEffectContainer, Joystick;
  std::vector<engine::Ref<engine::Object>> gateObstacles;
  engine::Ref<engine::Object> BackbuildContainer;  // the lands that battles bring

 private:
  friend class Battle;
  engine::Object& Stage();
  void LayOut(Battle& battle);
  Battle* Release();  // none runs any more, and the valley is as it was

  static const Battlefield kHome;

  engine::Ref<Battle> running_;
  const Battlefield* field_ = &kHome;
};

}  // namespace drask
