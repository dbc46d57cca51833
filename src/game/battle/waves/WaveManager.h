// Runs every battle: who comes when, when it is won or lost, and what it pays.
#pragma once

#include "engine/object/World.h"
#include "game/battle/modes/AwayBattles.h"
#include "game/battle/modes/DayDefense.h"
#include "game/battle/waves/BattleFlags.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/battle/waves/EventEarnings.h"
#include "game/battle/waves/MithrilOffer.h"
#include "game/battle/waves/SkipOffer.h"
#include "game/battle/waves/TargetLists.h"
#include "game/battle/waves/WaveTables.h"

namespace drask {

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
