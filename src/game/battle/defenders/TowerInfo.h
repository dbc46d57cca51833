// Tells which of the player's towers a unit is, and its level.
#pragma once

#include "engine/object/Object.h"
#include "game/core/SharedList.h"

namespace drask {

class TowerInfo : public engine::Component {
 public:
  int m_towerIdx = 0;
  std::string m_towerName;
  bool m_isHave = false;  // the player owns the tower
  int m_level = 1;
  SharedList<int> m_placedIdx;  // the slot in each castle deck, or -1; shared with the save record
  int m_mode = 0;               // copied from the save record, but not used
};

}  // namespace drask
