// The lands away from the castle, in which armies march, hunt and besiege. Each is a template: built when it
// is visited, with a light of its own that holds while it is there.
//
// A land lies at the same place as the valley of the castle, so only one of them may be shown. The army comes
// from the south, where the formations stand around z = 0, and the Drask wait towards +z. The camera goes
// along on the eastern side, so nothing tall stands there.
#pragma once

#include "content/units/UnitTemplates.h"
#include "engine/navigation/Navigation.h"
#include "game/stages/StageId.h"

namespace content {

struct DraskSite {
  EnemyBuilding kind;
  glm::vec3 place;
};

struct Land {
  const engine::Template* scenery;
  std::vector<engine::NavBox> ground;  // that can be walked
  std::vector<DraskSite> draskSites;   // what the player goes there to tear down
};
Land LandOf(drask::StageId stage);  // of a conquest, raid, event or siege

// Where 22 groups of Drask stand, the nearest first; where up to nine giants wait; and the two places that a
// siege's groups come from.
std::span<const glm::vec3> GroupPlaces();
std::span<const glm::vec3> GiantPlaces();
std::span<const glm::vec3> SiegeGates();

}  // namespace content
