// How Drask march onto the field: a squad is a few of one role in a shape, and squads make a group.
#pragma once

#include "content/waves/DayTable.h"

namespace drask {

enum class Shape : uint8_t {
  Rank,   // side by side, four deep at most
  File,   // two by two
  Wedge,  // the first one leads
  Swarm,  // a dense heap
  Line,   // one long line over the whole field
};

struct Squad {
  content::DraskRole role = content::DraskRole::Grunt;
  int count = 0;
  Shape shape = Shape::Rank;
  float side = 0;    // from the road; the near side is under the eye, the far one in full view
  float behind = 0;  // comes so much later than its turn, and meets the next group
  int kind = 0;
};

void Join(EnemyGroup& group, const Squad& squad, const EnemyBook& book);
// A squad of these, whatever it says of kind and role.
void Join(EnemyGroup& group, const engine::Template* unit, const Squad& squad);

// Those who are in sight when the day begins: the castle is attacked at once.
void StandAhead(EnemyGroup& group);

}  // namespace drask
