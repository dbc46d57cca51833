// The battlefield: its enemies and tables, the battle that runs there, and what surrounds it.
#pragma once

#include "engine/object/World.h"
#include "game/battle/modes/Battles.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/battle/waves/EventEarnings.h"
#include "game/battle/waves/MithrilOffer.h"
#include "game/battle/waves/SkipOffer.h"
#include "game/battle/waves/StageNumbers.h"
#include "game/battle/waves/TargetLists.h"
#include "game/battle/waves/WaveTables.h"

namespace drask {

class WaveManager : public engine::Component,
                    public TargetLists,  // whom heroes, towers and skills aim at
                    public Battles,      // the one that runs; starts and ways out
                    public StageNumbers,
                    public EnemySpawner,
                    public SkipOffer,  // days to skip for gems
                    public MithrilOffer,
                    public EventEarnings {  // what events pay for damage
 public:
  using State = Battle::State;

  static WaveManager* Instance() { return engine::World::Single<WaveManager>("WaveManager"); }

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

  void SetTday(int value);  // the day of town defense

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
