// Which battle runs, what everyone may ask about it, and the buttons that start and leave one.
#pragma once

#include "game/battle/modes/Battle.h"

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
  bool isWaiting() const { return running_ && running_->isWaiting; }

  void WaveStart();    // the start button: the prepared battle, or the day that the slider shows
  void RepeatStart();  // yesterday once more, for its mithril
  void QuitWave();

  // What the interface switches by name: the field for the next battle, the defeat, the way home.
  void GameController(std::string_view gameStat);
  void DefenseMode();
  void TownMode();
  void ConquerMode() { GoAway(false, Battle::State::Conquer); }
  void RaidMode() { GoAway(true, Battle::State::Raid); }
  void EventMode() { GoAway(true, Battle::State::Event); }
  void SeigeMode() { GoAway(false, Battle::State::Seige); }
  void GameOver();  // the running battle is lost
  void Restart();   // leads home from it

  // Enemies and whoever was summoned against them.
  void DestroyEnemyFunc();
  // The field heroes back at their posts, alive and well.
  void SetPositionTroop();
  void SavePositionTroop();

  bool isInfinityButtonMode = false;  // the start panel offers the infinity mode
  engine::Ref<engine::Object> SummonedContainer, SkillEffectContainer;
  std::vector<engine::Ref<engine::Object>> gateObstacles;

 private:
  engine::Object& Stage();
  void GoAway(bool isRaid, Battle::State state);

  engine::Ref<Battle> running_;
};

}  // namespace drask
