// Who a unit of the player is: its place in the roster and in the damage statistics, its level and stars.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class HeroInfo : public engine::Component {
 public:
  int m_heroIdx = 0;     // heroes 0 … 99; soldiers, souls and towers have their own slots 200 … 222
  std::string m_heroName;
  int m_heroType = 0;    // 0 tanker, 1 archer, 2 mage
  bool m_isHave = false;
  int m_level = 0;
  int m_star = 1;
  int m_rareness = 0;    // 0 normal, 1 unique, 2 legendary, 3 mythic
  int m_mode = 0;

  void OnEnable() override;

  // The glow of the highest stars, for the figure to show; none for most heroes.
  std::optional<glm::vec3> starColor;

 private:
  int currentStar_ = -1;
};

}  // namespace drask
