// How far the player has come in each kind of battle, and what is chosen there. The save record keeps it.
#pragma once

#include "engine/object/World.h"
#include "game/stages/StageId.h"

namespace drask {

class StageProgress : public engine::Component {
 public:
  static StageProgress* Instance() { return engine::World::Single<StageProgress>("StageProgress"); }

  // The highest stages won.
  int conquerClearedAt = 0, seigeClearedAt = 0;
  // How many floors of each dungeon are open. The last one won counts past them.
  int clearedDg = 1, clearedDg2 = 1, clearedDgInfi = 1, clearedDgCommander = 1;

  int MaxInfStage2 = 0;       // the best day of the infinity mode
  int infinityCriteria2 = 0;  // its highest checkpoint

  // Town defense counts its days from 0: the chosen one, and the highest that may be chosen. With the last
  // day won that one is 200.
  int currentTnum = 0, lastTnum = 0;
  bool isTdNumLock = false;  // a win leaves the chosen day as it is; not kept
  int OnIntroTd = 1;         // its battle begins with the townsfolk's flight

  static constexpr int kBonusFloor = 100;  // the crypt's floors from here on are bonus floors
  int dgStage = 0;                         // the dungeon in play, 0 to 3
  int dgLevel = 0;                         // of its floor, from 1
  std::array<int, kDungeons> dgFloor{};    // chosen in each, from 0; kept with the installation
  void SetDgFloor(int floor);              // in the dungeon in play
  // Of the dungeon in play. A floor that doesn't exist is the nearest one.
  StageId ChosenFloor() const;
  int OpenFloors(StageKind dungeon) const;

  StageId fought;  // the stage of an away battle

  bool IsWon(StageId stage) const;
  // The next stage opens. Rewards are reckoned before: the first win pays more.
  void CountWin(StageId stage);
  int TnumAfterWin() const;  // the town day that is chosen then

  void OnCreate() override;

 private:
  void WinTownDay();
  void OpenDgFloor(StageId floor);
};

inline StageProgress& Progress() { return *StageProgress::Instance(); }  // missing while the game ends

}  // namespace drask
