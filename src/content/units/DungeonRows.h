// The monsters of the dungeons: skeletons and goblins in the crypt, mummies and beasts in the desert, most of
// them also in an enraged form, which comes from the eleventh floor on. The encyclopedia shows them in this
// order.
#pragma once

#include "content/units/EnemyRows.h"
#include "game/text/TextRef.h"

namespace content {

// How a monster fights; the encyclopedia shows it.
enum class CombatRole : uint8_t { Tanker, Archer, Mage };

struct DungeonMonster {
  drask::TextRef name;
  int grade;  // 0 low class to 3 legendary
  CombatRole combatRole;
  bool isBoss;
  FigureLook look;
  EnemyRow row;
};

constexpr int kEncyclopediaMonsters = 55;
// The treasure goblins of the bonus floors, which are not in the encyclopedia: a small and a fat one for each
// floor.
constexpr int kFirstTreasureGoblin = kEncyclopediaMonsters, kAllDungeonMonsters = kFirstTreasureGoblin + 4;

std::span<const DungeonMonster> DungeonMonsters();  // kAllDungeonMonsters rows, with the treasure goblins

}  // namespace content
