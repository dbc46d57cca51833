// One battle, from its preparation until everyone is home again. A kind of battle is a class of its own: it
// says who comes, what a win brings and where a defeat leads. What all battles share stands here. A battle
// ends with its component, and with it everything that was true for this battle only.
#pragma once

#include "engine/object/World.h"
#include "game/core/Goods.h"

namespace drask {

class Battle : public engine::Component {
 public:
  enum class State { Wait, Spawning, SpawnEnd, Clear, Die, Conquer, Raid, Event, Dungeon, TownGuard, Seige };

  // What units, skills and the interface ask about a kind.
  struct Kind {
    State prepared;  // until the first enemy comes
    bool isTD;       // town defense
    bool isDg;       // dungeon
    bool isInfinityMode;
  };

  explicit Battle(const Kind& kind = Kind()) : kind(kind), state(kind.prepared) {}

  const Kind kind;
  State state;
  bool isWaiting = false;  // prepared, and nobody moves before the start button

  void Start();     // everyone takes his place, and the first enemies come
  void GameOver();  // lost
  void Quit();      // left in the middle, neither won nor lost
  void GoHome();    // the last step of every battle, however it ended
  bool IsOver() const { return state == State::Clear || state == State::Die; }

  // What the day counter gets back unless the battle is won.
  virtual int OwedDays() const { return 0; }
  // What a won battle still owes the player. A record that is saved meanwhile holds it already.
  const std::vector<Reward>& Owed() const { return owed_; }
  std::vector<Reward> TakeOwed() { return std::exchange(owed_, {}); }  // to be given now, once
  virtual void TakeDouble() {}  // gives it twice, for who watched an advertisement, and leads home

 protected:
  // The kind's own part of each step.
  virtual void SetView() {}  // from the view before the battle to the field
  virtual void Play() {}     // who comes
  virtual void TakePlaces() {}
  virtual void Won() {}
  virtual void NotWon() {}  // lost or left: what was borrowed goes back
  virtual void Lost() {}
  virtual void ShowDefeat() {}
  virtual void Return() {}  // to where this battle was started; none runs any more

  // The battle's own routine under a tag: it ends with the battle.
  void Run(engine::Routine routine, const engine::Tag& tag);
  void RunSpawner(engine::Routine routine);
  // Nobody else comes: looks every half second whether an enemy still lives.
  void EndSpawning();
  static bool AnyoneLives();  // of the enemies
  // Stops what must not outlive the fight.
  void Cease();
  void Owe(std::vector<Reward> rewards) { owed_ = std::move(rewards); }
  void OweDouble();

 private:
  std::vector<Reward> owed_;

  engine::Routine WaveStartBtnHide();
  engine::Routine checkClearOver();
  engine::Routine OnGameOverUI();
};

}  // namespace drask
