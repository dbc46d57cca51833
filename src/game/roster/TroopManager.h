// The player's heroes and towers, their decks, and everyone who stands on the field for the castle.
#pragma once

#include "engine/object/World.h"
#include "game/roster/Roster.h"

namespace engine {
class Joystick;
}

namespace drask {

class TroopManager : public engine::Component, public Roster {
 public:
  static TroopManager* Instance() { return engine::World::Single<TroopManager>("TroopManager"); }

  // Parents of the units on the field.
  engine::Ref<engine::Object> HeroContainer, TowerContainer, TroopContainer, CastleTroopContainer,
      TownGuardContainer, EvacuationContainer;

  engine::Ref<engine::Joystick> floatingJoystick;  // steers the party in dungeons and the town

  int frontTroopCase = 0;  // 0 the home field, 1 the away field
  int FormType = 0;        // the chosen formation
  int typeArrow = 0;       // the archers' arrow tier

  bool isGetSoul1 = false, isGetSoul2 = false, isGetSoul3 = false, isGetSoul4 = false;
  std::array<bool, 3> isGetSSoul{};
  bool isGetSImpling = false;
};

}  // namespace drask
