// The running battle: how it is prepared and left, and what other code may ask about it.
#pragma once

#include "engine/ui/Signal.h"
#include "game/battle/Battle.h"

namespace drask {

class Battles {
 public:
  static Battles& Instance() { return engine::World::Value<Battles>(); }

  Battle* Running() const { return running_; }  // none between battles
  // Replaces the running battle by one of this kind. Spawning its landscape takes a moment, which ScreenFade
  // hides.
  template <class T, class... Args>
  T& Prepare(Args&&... args) {
    T& battle = AddBattleObject().Add<T>(std::forward<Args>(args)...);
    SetUpField(battle);
    return battle;
  }
  void Discard();  // ends the running battle without the return home

  // The state of the running battle.
  Battle::State state() const { return running_ ? running_->state : Battle::State::Wait; }
  const Battlefield& field() const { return *field_; }  // between battles, the field in front of the castle
  bool isBattleActive() const {                         // prepared or begun, and neither won nor lost
    return state() != Battle::State::Wait && !running_->IsOver();
  }
  // Prepared, but the player has not pressed the start button yet.
  bool isWaiting() const { return running_ && running_->isWaiting; }

  void QuitWave();  // the player returns home; an undecided battle counts as not won
  void GameOver();  // the running battle is lost
  void Restart();   // the player returns home after the battle is over

  // Removes all enemies and the player's summoned units.
  void DestroyEnemyFunc();
  // Puts the field units back into their positions, with full health. Units that are already walking there
  // walk on.
  void SetPositionTroop();
  void SavePositionTroop();  // unused: recalculates the field units' destinations for the order to advance

  // onBegin: called when the battle has started, after its preparation. onEnd: called when it is won or lost,
  // and when the player leaves it.
  engine::Signal<> onBegin, onEnd;

  engine::Ref<engine::Object> SummonedContainer, SkillEffectContainer, Joystick;
  // Hidden after a defeat, so that the enemies can walk through the gate. The list is always empty: nothing
  // adds an obstacle.
  std::vector<engine::Ref<engine::Object>> gateObstacles;
  engine::Ref<engine::Object> BackbuildContainer;  // the landscapes of battles

 private:
  friend class Battle;
  engine::Object& AddBattleObject();  // ends the running battle first
  void SetUpField(Battle& battle);
  // After this, no battle runs, and the field is the one in front of the castle. Returns the battle that was
  // running, if there was one.
  Battle* ClearRunningBattle();

  static const Battlefield kCastleField;

  engine::Ref<Battle> running_;
  const Battlefield* field_ = &kCastleField;
};

}  // namespace drask
