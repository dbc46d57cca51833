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
  bool isLastSent = false;  // nobody else comes, or it makes no difference
  int remainTime = 0;       // seconds on its clock
  int levelBefore = 0;      // the player's, as it was prepared: a result tells how far he has risen
  // Where it was begun: open again once everyone is home, the last one on top.
  std::vector<engine::Ref<Panel>> sheets;

  void Start();     // with the horn: everyone takes his place, and the first enemies come
  void GameOver();  // lost, unless the last enemy has fallen by then
  void Quit();      // left in the middle, neither won nor lost
  void GiveBack();  // what was borrowed for it, unless it is over
  void GoHome();    // the last step of every battle, however it ended
  // Shows something over the field until the battle ends.
  void Bring(engine::Ref<engine::Object> shown);
  bool IsOver() const { return state == State::Clear || state == State::Die; }

  // What the day counter gets back unless the battle is won.
  virtual int OwedDays() const { return 0; }
  // What a won battle still owes the player. A record that is saved meanwhile holds it already.
  const std::vector<Reward>& Owed() const { return owed_; }
  std::vector<Reward> TakeOwed() { return std::exchange(owed_, {}); }  // to be given now, once
  virtual void TakeDouble() {}  // gives it twice, for who watched an advertisement, and leads home

  // Who stands there before the start. The field is laid out, and everyone already knows it.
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
  virtual void NotWon() {}  // lost or left: what was borrowed goes back
  virtual void Lost() {}
  virtual void ShowDefeat() {}
  virtual void Return() {}  // to where this battle was started; for everyone else none runs any more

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
  void Cease();
  void Owe(std::vector<Reward> rewards) { owed_ = std::move(rewards); }
  void OweDouble();

 private:
  std::vector<Reward> owed_;

  // Whoever has to fall has fallen, though he may lie there still: nothing can lose it any more. From room to
  // room somebody has to reach the exit, too.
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
