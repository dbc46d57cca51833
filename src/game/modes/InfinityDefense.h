// The infinity mode: stage follows stage, each ten levels stronger, until the castle falls. The player
// sees a stage as a day. Every twentieth stage is a checkpoint: it gives gems when first reached. If the
// player pays gems, a run starts right after the highest checkpoint reached so far.
#pragma once

#include "game/modes/HomeBattle.h"

namespace drask {

constexpr int kStagesPerCheckpoint = 20;

class InfinityDefense : public HomeBattle {
 public:
  // When the next stage begins: right after the last group, or once all enemies are dead.
  // Only tests use StageByStage, which has enemies of lower levels.
  enum class Pace : uint8_t { Continuous, StageByStage };

  explicit InfinityDefense(int stage, Pace pace = Pace::Continuous) : infinityStage(stage), pace_(pace) {}

  static void InfinityCheckPoint();  // the start button; offers to start after the highest checkpoint, if any
  static void InfiStart(int stage);

  int Day() const { return infinityStage + 1; }  // the stage's number on the screen
  int infinityStage;                             // from 0

 protected:
  void ShowBattleInterface() override;
  void StartSpawning() override;
  void OnLost() override;
  void ShowDefeat() override;
  void RestoreAfterBattle() override;

 private:
  engine::Routine InfiMonGenerator();
  GroupSpawn NextGroup();
  bool IsStageSpawned() const;
  int StageLevel() const;
  void EnterNextStage();
  void ReachCheckpoint();

  const Pace pace_;
};

}  // namespace drask
