// Runs every battle: who comes when, when it is won or lost, and what it pays.
#pragma once

#include "engine/object/World.h"
#include "game/battle/waves/EventEarnings.h"
#include "game/battle/waves/TargetLists.h"

namespace drask {

// What kind of battle is running; everyone reads these, few set them.
class BattleFlags {
 public:
  bool isTD = false;                  // town defense
  bool isDg = false;                  // dungeon
  bool isInfinityMode = false;
  bool isInfinityButtonMode = false;  // the start panel offers the infinity mode
  bool isRepeatPlay = false;          // yesterday is played again
  bool isAlreadyStart = false;        // a start is in progress
  bool isWaiting = false;             // an away battle is prepared and waits for the start button
  bool canClear = false;              // a paid skip waits for its win
  int skipDay = 0;                    // days that the pending skip added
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
  int lastMithPromoDay = 500;
};

class WaveManager : public engine::Component, public TargetLists, public BattleFlags, public StageNumbers, public EventEarnings {
 public:
  enum class State { Wait, Spawning, SpawnEnd, Clear, Die, Conquer, Raid, Event, Dungeon, TownGuard, Seige };

  static WaveManager* Instance() { return engine::World::Single<WaveManager>("WaveManager"); }

  State state = State::Wait;
  int enemyLv = 1;
  int NumDeathEnemy = 0, NumBossEnemy = 0;  // removed after their death in this battle
  int numOfSpawn = 0;

  std::array<int, 22> randMon{}, exRandMon{};  // the phases drawn for a random day, and for the last one won
  bool isRandMon = true;                       // draw a fresh set at the next random day

  // Where battles put things.
  engine::Ref<engine::Object> EnemyContainer, SummonedContainer, BackbuildContainer, SkillEffectContainer;
};

}  // namespace drask
