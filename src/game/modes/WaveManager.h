// The battlefield: its enemies and tables, the battle that runs there, and what surrounds it.
#pragma once

#include "engine/object/World.h"
#include "game/battle/Battles.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/battle/waves/EventEarnings.h"
#include "game/battle/waves/TargetLists.h"
#include "game/battle/waves/WaveTables.h"
#include "game/modes/BattleStarts.h"
#include "game/modes/SkipOffer.h"
#include "game/offers/MithrilOffer.h"

namespace drask {

class WaveManager : public engine::Component,
                    public TargetLists,  // whom heroes, towers and skills aim at
                    public Battles,      // the one that runs
                    public BattleStarts,
                    public EnemySpawner,
                    public SkipOffer,  // days to skip for gems
                    public MithrilOffer,
                    public EventEarnings {  // what events pay for damage
 public:
  using State = Battle::State;

  static WaveManager* Instance() { return engine::World::Single<WaveManager>("WaveManager"); }

  // The tables lie on the manager's own object, like the spawner's.
  InfinityWaveData* infinityWaveData = nullptr;
  InfinityWaveDataLoop* infinityWaveDataLoop = nullptr;

  void InitWaveManagerButtons();

  // How many of an object's own children are switched on themselves.
  static int ChildCountActive(const engine::Object& object);

  void OnCreate() override;
  void OnEnable() override;

 private:
  engine::Routine _initWavemanagerButtons();
  engine::RoutineHandle _initButtons;
};

inline WaveManager& Wave() { return *WaveManager::Instance(); }  // missing while the game ends

}  // namespace drask
