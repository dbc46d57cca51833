// Stands on each building of the town: what the save record says of it, and its models. Child 0 and 1 are the
// empty site with its price sign, child L + 1 is the look of level L, and the effects of building come
// behind.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class BuildingInfo : public engine::Component {
 public:
  BuildingInfo(int maxLevel, int firstEffect, int upgradeEffects = 1)
      : m_maxLevel(maxLevel), firstEffect(firstEffect), upgradeEffects(upgradeEffects) {}

  int m_buildingIdx = 0, m_level = 1, cost = 0;
  int m_maxLevel;                   // 0 cannot be raised
  int firstEffect, upgradeEffects;  // child numbers of the effects
  bool m_isHave = false;
  std::string m_buildingname;

  engine::Object* alert = nullptr;  // points out that a troop waits for this building
  engine::Object* view = nullptr;   // from where the camera looks on while its panel is open

  void ShowLevel();  // the look of its level, or the site
};

}  // namespace drask
