// The monsters of the dungeons: skeletons and goblins in the crypt, mummies and beasts in the desert, most of
// them also in an enraged form, which comes from the eleventh floor on. The encyclopedia shows them in this
// order.
#pragma once

#include "content/units/EnemyRows.h"
#include "game/text/TextRef.h"

namespace content {

namespace monster {
enum : int {
  Drudge,
  Footman,
  Axeman,
  Knight,
  SkeletonArcher,
  Crossbowman,
  Warlock,
  SkeletonKing,
  Thief,
  Brawler,
  Butcher,
  Wolfrider,
  GoblinArcher,
  Gunner,
  Shaman,
  GoblinKing,
  Minotaur,
  Sleeper,
  Guard,
  Reaper,
  Executioner,
  MummyArcher,
  Sunshot,
  ChampionMummy,
  Gaiga,
  Troca,
  Bakira,
  LordOfDesert,
  EnragedBoneThrower,
  EnragedAxeman,
  EnragedKnight,
  EnragedSkeletonArcher,
  EnragedCrossbowman,
  EnragedWarlock,
  EnragedSkeletonKing,
  EnragedThief,
  EnragedBrawler,
  EnragedButcher,
  EnragedWolfrider,
  EnragedGoblinArcher,
  EnragedGunner,
  EnragedShaman,
  EnragedGoblinKing,
  Cyclops,
  EnragedSleeper,
  EnragedGuard,
  EnragedReaper,
  EnragedExecutioner,
  EnragedMummyArcher,
  EnragedSunshot,
  EnragedChampionMummy,
  EnragedGaiga,
  EnragedTroca,
  EnragedBakira,
  EnragedLordOfDesert,
  // The treasure goblins of the bonus floors, which are not in the encyclopedia: a small and a fat one for
  // each floor.
  GoldenGoblin,
  FatGoldenGoblin,
  JewelledGoblin,
  FatJewelledGoblin,
  Count
};
}  // namespace monster

// How a monster fights; the encyclopedia shows it.
enum class CombatRole : uint8_t { Tanker, Archer, Mage };

struct DungeonMonster {
  int monster;  // from namespace `monster`
  drask::TextRef name;
  int grade;  // 0 low class to 3 legendary
  CombatRole combatRole;
  bool isBoss;
  FigureLook look;
  EnemyRow row;
};

constexpr int kEncyclopediaMonsters = monster::GoldenGoblin, kFirstTreasureGoblin = kEncyclopediaMonsters,
              kAllDungeonMonsters = monster::Count;

std::span<const DungeonMonster> DungeonMonsters();

}  // namespace content
