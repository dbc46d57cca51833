// Who lives in the dungeons: skeletons and goblins in the crypt, the dead and the beasts of the desert, each
// plain and, further down, enraged. Numbered as the encyclopedia shows them.
#pragma once

#include "content/units/EnemyRows.h"
#include "game/text/Words.h"

namespace content {

// A monster's class in the encyclopedia.
enum class CombatRole : uint8_t { Tanker, Archer, Mage };

struct DungeonMonster {
  drask::Words name;
  int grade;  // 0 low class to 3 legendary
  CombatRole combatRole;
  bool isBoss;
  FigureLook look;
  EnemyRow row;
};

constexpr int kDungeonMonsters = 55;
// The treasure goblins of the bonus floors, which are not in the encyclopedia: for each floor a thief and a
// fat one.
constexpr int kTreasureGoblins = kDungeonMonsters, kAllDungeonMonsters = kTreasureGoblins + 4;

std::span<const DungeonMonster> DungeonMonsters();  // all

}  // namespace content
