// Which of the player's towers this is.
#pragma once

#include "engine/object/Object.h"
#include "game/core/SharedList.h"

namespace drask {

class TowerInfo : public engine::Component {
 public:
  int m_towerIdx = 0;
  std::string m_towerName;
  bool m_isHave = false;
  int m_level = 1;
  SharedList<int> m_placedIdx;  // shared with the save record
  int m_mode = 0;               // 1 shoots at bosses first
};

}  // namespace drask
