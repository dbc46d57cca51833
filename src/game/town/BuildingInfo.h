// A component of each town building: its saved state and its models. Children 0 and 1 are the empty site with
// its price sign and its ground, child L + 1 is the model of level L, and the construction effects come last.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class BuildingInfo : public engine::Component {
 public:
  BuildingInfo(int maxLevel, int firstEffect, int upgradeEffectCount = 1)
      : m_maxLevel(maxLevel), firstEffect(firstEffect), upgradeEffectCount(upgradeEffectCount) {}

  int m_buildingIdx = 0, m_level = 1, cost = 0;
  int m_maxLevel;                       // 0: can't be upgraded
  int firstEffect, upgradeEffectCount;  // the first effect's child number; how many an upgrade shows
  bool m_isHave = false;
  std::string m_buildingname;

  engine::Object* alert = nullptr;         // a "!" over the building: an upgrade of the troops needs it
  engine::Object* cameraAnchor = nullptr;  // where the camera stands while its panel is open

  void ShowLevel();  // the model of its level, or the empty site
};

}  // namespace drask
