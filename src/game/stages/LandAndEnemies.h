// The land and the enemies of a stage's battle. They come from src/content, through LandAndEnemiesTable.
#pragma once

#include "engine/navigation/Navigation.h"
#include "engine/object/World.h"
#include "game/battle/waves/WaveTables.h"
#include "game/stages/StageId.h"

namespace drask {

struct LandAndEnemies {
  // The landscape, built for the battle. In dungeons, its children hold the positions of the party, the
  // enemies and the exit, and the camera's settings.
  const engine::Template* land = nullptr;
  glm::vec3 landOrigin{0};
  std::vector<engine::NavBox> ground;  // walkable boxes; empty: the valley in front of the castle
  struct Building {
    const engine::Template* unit = nullptr;
    glm::vec3 position{0};
  };
  std::vector<Building> buildings;  // of the enemy
  std::vector<EnemyGroup> phases;   // the enemy groups
  int levelForStats = 0;            // the level that sets the enemies' strength; see UnitStats
  float extraLevelsPerGroup = 0;    // added to `levelForStats` for each group that was spawned before
};

class LandAndEnemiesTable : public engine::Component {
 public:
  static LandAndEnemiesTable* Instance() {
    return engine::World::Single<LandAndEnemiesTable>("LandAndEnemiesTable");
  }

  // For each kind of stage, a function that returns one element for each battle of a stage. A floor of the
  // crypt or the desert has three battles, any other stage has one. Set by the scene.
  std::array<std::function<std::vector<LandAndEnemies>(int number)>, kStageKinds> makeLandsAndEnemies;

  // `battleInStage` counts from 1. Empty if there is no such battle.
  LandAndEnemies At(StageId stage, int battleInStage = 1) const;
};

}  // namespace drask
