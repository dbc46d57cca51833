// Positions of heroes, souls and soldiers: four formations, each with positions at the castle and in battles
// away from it.
#pragma once

#include "engine/object/World.h"

namespace drask {

constexpr int kHeroSlots = 8;  // 0 to 3 on the castle wall, 4 to 7 on the field
constexpr int kTowerSlots = 3;
constexpr int kHeroAndTowerSlots = kHeroSlots + kTowerSlots;
constexpr int kFirstFieldSlot = 4;
constexpr int kSouls = 4;  // three golems and the impling
constexpr int kSoldierRows = 3, kSoldierColumns = 6;
constexpr int kDungeonSlots = 5, kTownSlots = 6;   // party sizes in dungeons and in town defense
constexpr int kAtCastle = 0, kAwayFromCastle = 1;  // values of Formations::frontTroopCase
constexpr int kFormations = 4;                     // line, wedge, horns, shield wall

// A unit's position and the direction that it faces.
struct SlotPosition {
  glm::vec3 position{0};
  glm::quat rotation{1, 0, 0, 0};
};

struct Formation {
  struct UnitPositions {
    std::array<glm::vec3, kHeroSlots> heroes{};
    std::array<glm::vec3, kSouls> souls{};
    std::array<std::array<glm::vec3, kSoldierColumns>, kSoldierRows> soldiers{};
  };
  UnitPositions atCastle, away;
};

class Formations {
 public:
  static Formations& Instance() { return engine::World::Value<Formations>(); }

  std::array<Formation, kFormations> formations;
  std::array<glm::vec3, kTowerSlots> towerPositions{};
  glm::vec3 spawnPos{0};  // soldiers arrive near it on the away field

  int FormType = 0;                // the chosen formation; saved
  int frontTroopCase = kAtCastle;  // where the troop fights: kAtCastle or kAwayFromCastle

  const Formation::UnitPositions& Positions() const {
    const Formation& formation = formations[FormType > 0 && FormType < kFormations ? FormType : 0];
    return frontTroopCase == kAwayFromCastle ? formation.away : formation.atCastle;
  }
};

}  // namespace drask
