// How enemies are arranged when they spawn: a squad has one role and one shape, and several squads make a
// group.
#pragma once

#include "content/waves/DayTable.h"

namespace drask {

enum class SquadShape : uint8_t {
  Rows,     // up to four rows
  Columns,  // two columns
  Wedge,    // a V with one enemy at its front
  Swarm,    // a dense crowd
  Line,     // one wide line, in which every other enemy stands a step behind
};

struct Squad {
  content::EnemyRole role = content::EnemyRole::Normal;
  int count = 0;
  SquadShape shape = SquadShape::Rows;
  float side = 0;    // distance to the right of the road's middle; negative: to the left
  float behind = 0;  // distance behind the group's front: the squad arrives later, maybe with the next group
  int kind = 0;      // of Drask: a number from namespace `enemy` in DraskNames.h
};

void AddSquad(EnemyGroup& group, const Squad& squad, const EnemyLookup& lookup);
// The same with `unit` in place of the squad's kind and role.
void AddSquad(EnemyGroup& group, const engine::Template* unit, const Squad& squad);

// Moves a group towards the castle, so that it is in sight when the day begins.
void MoveIntoSight(EnemyGroup& group);

}  // namespace drask
