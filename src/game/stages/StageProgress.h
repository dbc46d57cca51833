// The player's progress and selection in each kind of battle. Most of it is saved.
#pragma once

#include "engine/object/World.h"
#include "game/stages/StageId.h"

namespace drask {

class StageProgress : public engine::Component {
 public:
  static StageProgress* Instance() { return engine::World::Single<StageProgress>("StageProgress"); }

  // The highest stages won.
  int conquerClearedAt = 0, seigeClearedAt = 0;
  // The highest open floor of each dungeon, from 1; one more than the last floor when that is won.
  int clearedDg = 1, clearedDg2 = 1, clearedDgInfi = 1, clearedDgCommander = 1;

  int MaxInfStage2 = 0;       // the best day of the infinity mode
  int infinityCriteria2 = 0;  // the highest checkpoint of the infinity mode

  // Days of town defense, from 0: the selected one, and the highest that can be selected (200 when all days
  // are won).
  int currentTnum = 0, lastTnum = 0;
  bool isTdNumLock = false;  // a win doesn't change the selected day; not saved
  int OnIntroTd = 1;         // 1: the battle begins with a scene of fleeing townspeople

  static constexpr int kFirstBonusFloor = 100;  // the crypt's floors from here on are bonus floors
  int dgStage = 0;                              // the selected dungeon, 0 to 3
  int dgLevel = 0;                              // the number of the running battle on its floor, from 1
  std::array<int, kDungeons> dgFloor{};  // each dungeon's selected floor, from 0; stored on this computer
  void SetDgFloor(int floor);            // selects a floor of the selected dungeon
  // The selected floor of the selected dungeon, limited to the floors that exist.
  StageId ChosenFloor() const;
  // A dungeon's highest open floor, see clearedDg. All bonus floors are open.
  int HighestOpenFloor(StageKind dungeon) const;

  StageId lastEnteredStage;  // of any kind except Town

  bool IsWon(StageId stage) const;
  // Opens the next stage. Call it after StageReward: the first win pays more.
  void CountWin(StageId stage);
  int TownDayIndexAfterWin() const;  // `currentTnum` after a win: usually the next day

  void OnCreate() override;

 private:
  void WinTownDay();
  void OpenDgFloor(StageId wonFloor);
};

inline StageProgress& Progress() { return *StageProgress::Instance(); }  // invalid while the game ends

}  // namespace drask
