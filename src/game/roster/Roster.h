// The heroes and towers that the player may own, as the save record keeps them.
#pragma once

#include "game/core/ValueRecords.h"

namespace drask {

class Roster {
 public:
  static constexpr int HERO_MAX_LEVEL = 1500;

  SharedList<HeroData> heroDatas;    // every hero kind, owned or not, at the position of its heroIdx
  SharedList<TowerData> towerDatas;  // every tower kind, likewise
  int checkedPlaceIdx = 0;           // marks a record whose lists have today's lengths

  // Heroes at seven stars by rareness; each strengthens everybody.
  int NumSevenNormal = 0, NumSevenUnique = 0, NumSevenLegendary = 0, NumSevenMythic = 0;
  void CalSevenStarHeroes();

  // A party needs at least one hero in its chosen deck.
  bool CheckDgHeroArranged() const;
  bool CheckTdHeroArranged() const;

  // Gives the short lists of old records their missing entries, once a record.
  void CheckPlaceIdx();
};

}  // namespace drask
