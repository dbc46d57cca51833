// One battle, from its preparation until the return home. Each kind of battle derives from this class and
// adds its enemies, its rewards and what follows a defeat. The component is destroyed with its battle, so its
// members never keep values from an earlier battle.
#pragma once

#include "engine/object/World.h"
#include "game/battle/Battlefield.h"
#include "game/core/RewardKinds.h"

namespace engine {
class Label;
}  // namespace engine

namespace drask {

class EnemyHpController;
class Panel;
struct GroupSpawn;

class Battle : public engine::Component {
 public:
  // Clear: won; Die: lost. The values after Die are the first states of battles away from the castle.
  enum class State { Wait, Spawning, SpawnEnd, Clear, Die, Conquer, Raid, Event, Dungeon, TownGuard, Seige };

  explicit Battle(State initialState = State::Wait, Battlefield field = {})
      : field(std::move(field)), state(initialState) {}

  const Battlefield field;
  State state;
  bool isWaiting = false;      // prepared, but not started yet: no unit fights
  bool areAllSpawned = false;  // every enemy that decides the battle has been spawned
  int remainTime = 0;          // seconds until the time limit
  int playerLevelBefore = 0;   // the player's level before the battle, for the result panel
  // The panels from which the battle was started. They open again after it, the last one on top.
  std::vector<engine::Ref<Panel>> panelsBefore;

  void Start();                  // begins the fight, with the start sound
  void GameOver();               // the battle is lost, unless the victory is already certain
  void Quit();                   // the player returns home; an undecided battle counts as not won
  void TreatAsLostUnlessOver();  // calls OnLostOrLeft unless the battle is won or lost
  void GoHome();                 // the return home after a battle, however it ended
  // Shows an object of the interface until the battle is lost or the player returns home.
  void ShowUntilEnd(engine::Ref<engine::Object> interfaceObject);
  bool IsOver() const { return state == State::Clear || state == State::Die; }

  // A repeated or skipped day changes the day counter at the start of the battle. Unless the battle is won,
  // this number is added to undo the change.
  virtual int DayCounterRollback() const { return 0; }
  // The battle's rewards that the player hasn't received yet. If the game is saved meanwhile, the save
  // includes them.
  const std::vector<Reward>& PendingRewards() const { return pendingRewards_; }
  // Empties that list: the caller must pay out the returned rewards.
  std::vector<Reward> TakePendingRewards() { return std::exchange(pendingRewards_, {}); }
  virtual void ClaimDoubleReward() {}  // after an advertisement: pays the rewards twice, and returns home

  // Spawns the units that stand on the field before the start, and places the camera. Battles::field() is
  // already this battle's field.
  virtual void SetUpField() {}
  virtual void OnCameraArrived() {}  // the player may start now
  // Ignored by raids, events, sieges and dungeons: they keep their first state until they are won or lost.
  void EnterState(State newState);
  virtual void OnEnemyHpChanged(const EnemyHpController& /*enemy*/) {}

 protected:
  // The steps that each kind of battle implements.
  virtual void ShowBattleInterface() {}  // at the castle, it also moves the camera to the field
  virtual void StartSpawning() {}        // starts to spawn the enemies
  // Called after StartSpawning. Lets the player's units fight; AwayBattle also starts to check for defeat.
  virtual void StartFight() {}
  virtual bool IsWon() const { return !IsAnyEnemyLeft(); }  // only called while areAllSpawned is true
  virtual void OnTimeLimit() { GameOver(); }
  virtual void OnWon() {}
  virtual void OnLostOrLeft() {}
  virtual void OnLost() {}
  virtual void ShowDefeat() {}
  virtual void RestoreAfterBattle() {}  // restores the view and the units; Battles::Running() is already null

  // Spawns one group after the other. After the last one the battle can be won.
  engine::Routine SpawnGroups(std::function<GroupSpawn()> nextSpawn);
  // Counts down the field's time limit, and shows the time left on `label`.
  void StartClock(engine::Ref<engine::Label> label = {});
  void Win();

  void Begin();  // like `Start`, without the sound
  // Runs a routine that ends with the battle; Routines::Kill ends it earlier by its tag.
  void Run(engine::Routine routine, const engine::Tag& tag);
  void RunSpawner(engine::Routine routine);
  void StartWinChecks();         // once the enemies that decide the battle have all come
  static bool IsAnyEnemyLeft();  // also true while a dead body still lies on the field
  void StopFight();              // stops spawning, attacks, clocks and sounds
  void SetPendingRewards(std::vector<Reward> rewards) { pendingRewards_ = std::move(rewards); }
  void DoublePendingRewards();

 private:
  std::vector<Reward> pendingRewards_;

  bool IsVictoryCertain() const;
  engine::Routine WaveStartBtnHide();
  engine::Routine checkClearOver();          // waits until the battle is won
  engine::Routine WaitUntilNoEnemyIsLeft();  // between two groups
  engine::Routine Counter(engine::Ref<engine::Label> label);
  engine::Routine OnGameOverUI();
  void HideShownObjects();

  std::vector<engine::Ref<engine::Object>> shownObjects_;
};

std::string SecondToTime(int time);  // "02 : 05" for 125 seconds

}  // namespace drask
