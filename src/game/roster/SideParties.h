// The parties of the side modes: up to five heroes in a dungeon, or up to six heroes and the guards in the
// town.
#pragma once

#include "engine/object/World.h"
#include "game/core/ValueRecords.h"
#include "game/stats/UnitStats.h"

namespace drask {

// In the names, D and Dg stand for dungeons, Td for town defense.
class SideParties {
 public:
  static SideParties& Instance() { return engine::World::Value<SideParties>(); }

  // Set by the scene: where each guard appears, and where it walks to from there.
  std::vector<glm::vec3> townTroopPos, townTroopPosDest;

  // Whether the party has at least one hero in its chosen deck, as a battle requires.
  bool CheckDgHeroArranged() const;
  bool CheckTdHeroArranged() const;

  void ResetHeroesD();  // spawns the party in the dungeon; removes the castle's heroes, golems and impling
  void MoveHeroesD();   // to their start positions for the floor's next battle
  void DespawnDungeonHeroes();
  void ResetHeroesTd();  // spawns the party in the town; removes the castle's heroes
  void DespawnTownHeroes();

  // The selected slot of the party. Arrange puts a hero there, Unarrange takes the hero out of the party.
  int SelectedDungeonEntryIdx = 0, SelectedTdEntryIdx = 0;
  void ArrangeDungeonHero(int heroIdx);
  void UnarrangeDungeonHero(int heroIdx);
  void ArrangeTdHero(int heroIdx);
  void UnarrangeTdHero(int heroIdx);
  UnitStats StatsInSlot(int heroIdx, int deck, int slot);  // the stats that the hero has in that slot

  void SetTownGuader();  // spawns the town's guards
  void DespawnTownGuarder();

 private:
  // Spawn the hero if the party includes him.
  void SetHeroD(const HeroData& hero);
  void SetHeroTD(const HeroData& hero);
  void PutIntoSlot(int deck, int slot, int heroIdx);
  void TakeOutOfDeck(int deck, int heroIdx);
};

}  // namespace drask
