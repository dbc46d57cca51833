// The lands away from the castle, in which armies march, hunt and besiege. One is built when it is visited
// and gone with the object that it hangs on.
//
// The army comes from the south, where the formations stand around z = 0, and the Drask wait towards +z. The
// camera goes along on the eastern side, so nothing tall stands there.
#pragma once

#include <string_view>

#include "content/units/UnitTemplates.h"
#include "engine/look/DrawList.h"
#include "engine/navigation/Navigation.h"
#include "game/core/Formations.h"

namespace content {

// What a battle needs to know of the land that it is fought in; places are in world space.
struct Land {
  struct DraskBuilding {
    EnemyBuilding kind;
    drask::Post post;
  };
  engine::Object* root = nullptr;
  std::vector<engine::NavBox> ground;  // for the navigation mesh
  std::vector<DraskBuilding> draskBuildings;
  std::vector<engine::Object*> backBuildings;  // scenery that has a name in the story; nobody's target
  std::vector<glm::vec3> arrivals;             // where enemy groups stand, the nearest first
  std::vector<glm::vec3> bossPlaces;           // of giants that wait for the player
  engine::Daylight light;                      // for the lamps of the camera that looks at it
};

Land BuildConquestLand(engine::Object& parent, int stage);  // 1 to 35
Land BuildRaidLand(engine::Object& parent, int raid);       // 1 to 17
Land BuildEventLand(engine::Object& parent, int event);     // 1 and 2
Land BuildSiegeLand(engine::Object& parent, int level);     // 1 to 100

// The grounds of the conquest, each with the stages that are fought there.
struct GroundKind {
  std::string_view name;
  Land (*build)(engine::Object& parent, int stage);
  std::vector<int> stages;
};
std::span<const GroundKind> GroundKinds();

// Where a camera that follows an army stands and looks, seen from the army's middle.
struct FollowingEye {
  glm::vec3 eye, focus;
};
constexpr FollowingEye kBesideTheArmy{{35, 18, -16}, {-4, 2, 4}},
    kBesideTheHunters{{45, 22, -12}, {-4, 3, 6}};

}  // namespace content
