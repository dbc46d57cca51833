// A component of each town building: its saved state and its models. Child 0 is the empty site with its price
// sign, child 1 an object that shows nothing, child L + 1 the model of level L. The construction effects
// follow the models.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class BuildingInfo : public engine::Component {
 public:
  BuildingInfo(int maxLevel, int firstEffect, int upgradeEffectCount = 1)
      : m_maxLevel(maxLevel), firstEffect(firstEffect), upgradeEffectCount(upgradeEffectCount) {}

  int m_buildingIdx = 0, m_level = 1, cost = 0;
  int m_maxLevel;                       // 0 or 1: can't be upgraded
  int firstEffect, upgradeEffectCount;  // the first effect's child number; how many an upgrade shows
  bool m_isHave = false;                // the player owns the building
  std::string m_buildingname;

  engine::Object* alert = nullptr;         // a "!" over the empty site: a troop upgrade requires the building
  engine::Object* cameraAnchor = nullptr;  // where the camera stands while its panel is open

  void UpdateModel();  // shows the model of its level, or the empty site
};

}  // namespace drask
