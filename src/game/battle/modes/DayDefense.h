// A day at the castle: its start, its win and its loss, yesterday's repeat, and leaving in the middle.
#pragma once

#include "engine/object/World.h"

namespace drask {

class DayDefense {
 public:
  static DayDefense& Instance();

  void WaveStart();    // the start button of every battle
  void RepeatStart();  // yesterday once more, for its mithril

  // Looks every half second whether an enemy still lives.
  void CheckClear(int day);
  void StopCheckClear();
  void WaveClear(int day);
  void WaveFailed();
  void QuitWave();
  void MoveToCastle();

  // The castle view's buttons, lessons and offers after a won day.
  void CallWaveClearFunc(float delay);
  // The field heroes back at their posts, alive and well.
  void SetPositionTroop();
  void SavePositionTroop();
  void DestroyEnemyFunc();
  void TakeReward();  // what a won day still owes

  int tempDay = 0;           // the day that the slider chose
  int waveClearMithril = 0;  // what the won day pays when its panel closes
  int earnGemNum = 0;

  engine::Ref<engine::Object> SummonedContainer, SkillEffectContainer;
  std::vector<engine::Ref<engine::Object>> gateObstacles;

 private:
  void DefenseStart();
  void BeginHomeBattle();
  void LeaveCastleView();
  void RunDay(int day);
  void ArrayTroops();
  void StopBattle();
  void CloseRewardPanel();
  void ReturnBorrowedDays();
  void ShowHomeButtons();
  engine::Routine checkClearOver(int day);
  engine::Routine callWaveClearFunc(float delay);
  engine::Routine WaveStartBtnHide();
  engine::Routine DieDelayAction(engine::Ref<engine::Object> unit);
  engine::Routine DestroyEnemy();

  bool isRandomDay_ = false;  // the running battle drew its groups
  engine::RoutineHandle startRelease_;
};

// What a won day pays, before it is shown and closed.
int ClearMithril(int day, float bonusPercent);
int ClearGems(int dayCounter);

}  // namespace drask
