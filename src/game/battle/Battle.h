// One battle, from its preparation until everyone is home again. A kind of battle is a class of its own: it
// says who comes, what a win brings and where a defeat leads. What all battles share stands here. A battle
// ends with its component, and with it everything that was true for this battle only.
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
  bool isWaiting = false;   // prepared, and nobody moves before the start button
  bool isLastSent = false;  // every enemy that decides the battle has come
  int remainTime = 0;       // seconds on its clock
  int levelBefore = 0;      // the player's level before it, for the result panel
  // The panels that it was started from. They open again after it, the last one on top.
  std::vector<engine::Ref<Panel>> sheets;

  void Start();     // with the horn: everyone takes his place, and the first enemies come
  void GameOver();  // lost, unless the last enemy has fallen by then
  void Quit();      // left in the middle, neither won nor lost
  void Abandon();   // calls NotWon unless it is over
  void GoHome();    // the last step of every battle, however it ended
  // Shows something over the field until the battle ends.
  void ShowUntilEnd(engine::Ref<engine::Object> shown);
  bool IsOver() const { return state == State::Clear || state == State::Die; }

  // What the day counter gets back unless the battle is won.
  virtual int OwedDays() const { return 0; }
  // What a won battle still owes the player. A record that is saved meanwhile holds it already.
  const std::vector<Reward>& Owed() const { return owed_; }
  std::vector<Reward> TakeOwed() { return std::exchange(owed_, {}); }  // to be given now, once
  virtual void TakeDouble() {}  // gives it twice, for who watched an advertisement, and leads home

  // Spawns the units that stand there before the start. Battles::field() is already its own.
  virtual void Arrive() {}
  virtual void Reached() {}     // the camera has come too: the player may begin
  void EnterState(State next);  // raids, events, sieges and dungeons keep theirs until they are over
  virtual void EnemyHurt(const EnemyHpController& /*enemy*/) {}  // or healed

 protected:
  // The kind's own part of each step.
  virtual void SetView() {}  // from the view before the battle to the field
  virtual void Play() {}     // who comes
  virtual void TakePlaces() {}
  virtual bool IsWon() const { return !AnyoneLives(); }  // asked once all have come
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

  void Begin();  // what `Start` does, without the horn
  // The battle's own routine under a tag: it ends with the battle.
  void Run(engine::Routine routine, const engine::Tag& tag);
  void RunSpawner(engine::Routine routine);
  void EndSpawning();         // nobody else comes: watches for the win from now on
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
