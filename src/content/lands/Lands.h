// The lands away from the castle, for conquests, raids, events and sieges. Each is a template: built when its
// battle is opened, with its own light, which replaces the world's while the land is shown.
//
// A land lies at the same place as the valley of the castle, so only one of them may be shown. The army comes
// from the south, where the formations stand around z = 0, and the enemies wait towards +z. The camera
// follows the army on its eastern side, so nothing tall stands there.
#pragma once

#include "content/units/UnitTemplates.h"
#include "engine/navigation/Navigation.h"
#include "game/stages/StageId.h"

namespace content {

// An enemy building that the player destroys.
struct PlacedEnemyBuilding {
  EnemyBuilding kind;
  glm::vec3 position;
};

struct Land {
  const engine::Template* scenery;
  std::vector<engine::NavBox> ground;  // boxes to walk on, and obstacles
  std::vector<PlacedEnemyBuilding> enemyBuildings;
};
Land LandOf(drask::StageId stage);  // of a conquest, raid, event or siege

// Where up to 22 groups of enemies stand, roughly the nearest first; where up to nine bosses wait; and the
// two places where a siege's groups are spawned.
std::span<const glm::vec3> GroupPositions();
std::span<const glm::vec3> BossPositions();
std::span<const glm::vec3> SiegeSpawnPoints();

}  // namespace content
