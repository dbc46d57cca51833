// One battle, from its preparation until the return home. Each kind of battle derives from this class and
// adds its enemies, its rewards and what follows a defeat. The component lives as long as its battle, so its
// members never outlast it.
#pragma once

#include "engine/object/World.h"
#include "game/battle/Battlefield.h"
#include "game/core/Goods.h"

namespace engine {
class Label;
}  // namespace engine

namespace drask {

class EnemyHpController;
class Panel;
struct Arrival;

class Battle : public engine::Component {
 public:
  enum class State { Wait, Spawning, SpawnEnd, Clear, Die, Conquer, Raid, Event, Dungeon, TownGuard, Seige };

  explicit Battle(State prepared = State::Wait, Battlefield field = {})
      : field(std::move(field)), state(prepared) {}

  const Battlefield field;
  State state;
  bool isWaiting = false;   // prepared: no unit moves before the start button is pressed
  bool isLastSent = false;  // every enemy that decides the battle has come
  int remainTime = 0;       // seconds on its clock
  int levelBefore = 0;      // the player's level before it, for the result panel
  // The panels that it was started from. They open again after it, the last one on top.
  std::vector<engine::Ref<Panel>> panelsBefore;

  void Start();     // plays the start sound, places the troops and sends the first enemies
  void GameOver();  // lost, unless the last enemy has fallen by then
  void Quit();      // left in the middle, neither won nor lost
  void Abandon();   // calls NotWon unless it is over
  void GoHome();    // the last step of every battle, however it ended
  // Shows something over the field until the battle ends.
  void ShowUntilEnd(engine::Ref<engine::Object> shown);
  bool IsOver() const { return state == State::Clear || state == State::Die; }

  // The days that are added to the day counter unless the battle is won.
  virtual int OwedDays() const { return 0; }
  // Rewards of a won battle that were not paid out yet. A record saved meanwhile includes them.
  const std::vector<Reward>& Owed() const { return owed_; }
  std::vector<Reward> TakeOwed() { return std::exchange(owed_, {}); }  // the caller pays them out
  virtual void TakeDouble() {}  // after an advertisement: pays them twice, and leads home

  // Spawns the units that stand there before the start. Battles::field() is already its own.
  virtual void Arrive() {}
  virtual void OnCameraArrived() {}  // the player may start now
  void EnterState(State next);       // raids, events, sieges and dungeons keep theirs until they are over
  virtual void EnemyHurt(const EnemyHpController& /*enemy*/) {}  // or healed

 protected:
  // What a kind of battle adds to each step.
  virtual void SetView() {}  // moves the camera to the field
  virtual void Play() {}     // starts the enemies' groups
  virtual void TakePlaces() {}
  virtual bool IsWon() const { return !AnyoneLives(); }  // asked once all enemies have come
  virtual void TimeIsUp() { GameOver(); }
  virtual void Won() {}
  virtual void NotWon() {}  // lost or left: undoes what only a win may keep
  virtual void Lost() {}
  virtual void ShowDefeat() {}
  virtual void Return() {}  // to where it was started from; Battles::Running() is null by now

  // Brings one group after the other. After the last one the battle can be won.
  engine::Routine SendGroups(std::function<Arrival()> next);
  // Counts the field's limit down, on a label of the battle's own interface.
  void StartClock(engine::Ref<engine::Label> face = {});
  void Win();

  void Begin();  // like `Start`, without the sound
  // The battle's own routine under a tag: it ends with the battle.
  void Run(engine::Routine routine, const engine::Tag& tag);
  void RunSpawner(engine::Routine routine);
  void EndSpawning();         // no more enemies come: checks for the win from now on
  static bool AnyoneLives();  // of the enemies
  // Stops what must not outlive the fight.
  void StopFight();
  void Owe(std::vector<Reward> rewards) { owed_ = std::move(rewards); }
  void OweDouble();

 private:
  std::vector<Reward> owed_;

  // The last enemy is dead, though its body may still lie there: the battle can't be lost any more. In a
  // dungeon the party must have reached the exit, too.
  bool HaveAllFallen() const;
  engine::Routine WaveStartBtnHide();
  engine::Routine checkClearOver();
  engine::Routine FieldIsClear();
  engine::Routine Counter(engine::Ref<engine::Label> face);
  engine::Routine OnGameOverUI();
  void HideInterface();

  std::vector<engine::Ref<engine::Object>> shown_;
};

std::string SecondToTime(int time);  // as the clocks show it

}  // namespace drask
