// The heroes and towers that the player may own, as the save record keeps them.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Signal.h"
#include "game/core/ValueRecords.h"

namespace drask {

class Roster {
 public:
  static Roster& Instance() { return engine::World::Value<Roster>(); }

  static constexpr int HERO_MAX_LEVEL = 1500;

  SharedList<HeroData> heroDatas;    // every hero kind, owned or not, at the position of its heroIdx
  SharedList<TowerData> towerDatas;  // every tower kind, likewise
  int checkedPlaceIdx = 0;           // saved; tells whether CheckPlaceIdx has already run on this record

  // Lists and panels that show a hero, soul or tower refresh themselves when it has changed.
  engine::Signal<int> onHeroChanged, onSoulChanged, onTowerChanged;
  engine::Signal<> onDeckSpawned;  // all heroes or all towers were spawned again

  // How many heroes have seven stars, by rareness. Each gives the player's units a bonus.
  int NumSevenNormal = 0, NumSevenUnique = 0, NumSevenLegendary = 0, NumSevenMythic = 0;
  void CalSevenStarHeroes();

  // Adds missing entries to the heroes' `items` and `placedIdx`, once per record. GameData::FromJson has
  // already completed every record that it reads.
  void CheckPlaceIdx();
};

inline HeroData& HeroRecord(int heroIdx) { return Roster::Instance().heroDatas[heroIdx]; }
inline TowerData& TowerRecord(int towerIdx) { return Roster::Instance().towerDatas[towerIdx]; }

}  // namespace drask
