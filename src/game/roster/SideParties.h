// The parties of the side modes: up to five heroes in a dungeon, up to six in the town with its guards.
#pragma once

#include "engine/object/World.h"
#include "game/core/ValueRecords.h"
#include "game/stats/UnitStats.h"

namespace drask {

class SideParties {
 public:
  static SideParties& Instance() { return engine::World::Value<SideParties>(); }

  // Set by the scene: a guard arrives at the first place and walks to the second.
  std::vector<glm::vec3> townTroopPos, townTroopPosDest;

  // A party needs at least one hero in its chosen deck.
  bool CheckDgHeroArranged() const;
  bool CheckTdHeroArranged() const;

  void ResetHeroesD();  // into the dungeon: the castle's heroes and the souls leave the field
  void MoveHeroesD();   // on to the next level's map
  void DespawnDungeonHeroes();
  void ResetHeroesTd();  // into the town: the castle's heroes leave the field
  void DespawnTownHeroes();

  // The place that is being filled, and the heroes who are put into the party or taken out.
  int SelectedDungeonEntryIdx = 0, SelectedTdEntryIdx = 0;
  void ArrangeDungeonHero(int heroIdx);
  void UnarrangeDungeonHero(int heroIdx);
  void ArrangeTdHero(int heroIdx);
  void UnarrangeTdHero(int heroIdx);
  UnitStats StatCopy(int heroIdx, int deck, int place);  // his stats on that place

  void SetTownGuader();
  void DespawnTownGuarder();

 private:
  void SetHeroD(const HeroData& hero);
  void SetHeroTD(const HeroData& hero);
  void Enter(int deck, int entry, int heroIdx);
  void Leave(int deck, int heroIdx);
};

}  // namespace drask
