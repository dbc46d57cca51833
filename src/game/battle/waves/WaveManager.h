// Runs every battle: who comes when, when it is won or lost, and what it pays.
#pragma once

#include "engine/object/World.h"
#include "game/battle/waves/AwayBattles.h"
#include "game/battle/waves/DayDefense.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/battle/waves/EventEarnings.h"
#include "game/battle/waves/MithrilOffer.h"
#include "game/battle/waves/SkipOffer.h"
#include "game/battle/waves/TargetLists.h"
#include "game/battle/waves/WaveTables.h"

namespace drask {

// What kind of battle is running; everyone reads these, few set them.
class BattleFlags {
 public:
  bool isTD = false;  // town defense
  bool isDg = false;  // dungeon
  bool isInfinityMode = false;
  bool isInfinityButtonMode = false;  // the start panel offers the infinity mode
  bool isRepeatPlay = false;          // yesterday is played again
  bool isAlreadyStart = false;        // a start is in progress
  bool isWaiting = false;             // an away battle is prepared and waits for the start button
  bool IsGetClearAdReward = false;
  bool isRaidPanel = false;
};

// The stages of the side modes, counted from 1.
class StageNumbers {
 public:
  int conquerStageNum = 0, raidStageNum = 0, eventStageNum = 0, SeigeLevelNum = 0;
  int dgStage = 0, dgLevel = 0;
  int infinityStage = 0, MaxInfStage2 = 0, infinityCriteria2 = 0, Icriteria = 0, checkCost = 30;
  int OnIntroTd = 1;
};

class WaveManager : public engine::Component,
                    public TargetLists,  // whom heroes, towers and skills aim at
                    public BattleFlags,
                    public StageNumbers,
                    public EnemySpawner,  // the day's enemies, group after group
                    public DayDefense,    // start, win, loss, repeat and leaving
                    public AwayBattles,
                    public SkipOffer,  // days to skip for gems
                    public MithrilOffer,
                    public EventEarnings {  // what events pay for damage
 public:
  enum class State { Wait, Spawning, SpawnEnd, Clear, Die, Conquer, Raid, Event, Dungeon, TownGuard, Seige };

  static WaveManager* Instance() { return engine::World::Single<WaveManager>("WaveManager"); }

  State state = State::Wait;
  int NumDeathEnemy = 0, NumBossEnemy = 0;  // removed after their death in this battle
  int numOfSpawn = 0;

  engine::Ref<engine::Object> BackbuildContainer;
  engine::Ref<engine::Object> MonsterNum, MonsterNumDg;
  engine::Ref<engine::Label> MonsterNumText, MonsterNumDgText, TdNumText;
  engine::Ref<engine::Object> Joystick;

  // The tables lie on the manager's own object.
  WaveData* waveData = nullptr;
  WaveDataLoop* waveDataLoop = nullptr;
  InfinityWaveData* infinityWaveData = nullptr;
  InfinityWaveDataLoop* infinityWaveDataLoop = nullptr;
  TWaveData* tWaveData = nullptr;
  SeigeWaveData* seigeWaveData = nullptr;
  MapData* mapData = nullptr;

  void InitWaveManagerButtons();
  void KillCounter();  // the clocks of the timed modes

  // How many of an object's own children are switched on themselves.
  static int ChildCountActive(const engine::Object& object);

  void OnEnable() override;

 private:
  engine::Routine _initWavemanagerButtons();
  engine::RoutineHandle _initButtons;
};

}  // namespace drask
