// Where a stage is fought and who waits there. The authored world tells it; see StageFields.
#pragma once

#include "engine/navigation/Navigation.h"
#include "engine/object/World.h"
#include "game/battle/waves/WaveTables.h"
#include "game/stages/StageId.h"

namespace drask {

struct StageField {
  const engine::Template* land =
      nullptr;  // built when it is visited; battles read their marks off its children
  glm::vec3 landPlace{0};
  std::vector<engine::NavBox> ground;  // that can be walked there; none: the valley's before the castle
  struct Building {
    const engine::Template* unit = nullptr;
    glm::vec3 position{0};
  };
  std::vector<Building> buildings;  // the invaders'
  std::vector<EnemyGroup> phases;
  int worth = 0;          // how strong they are, whatever their level says; see UnitStats
  float worthAGroup = 0;  // … and by how much more after each group that came
};

class StageFields : public engine::Component {
 public:
  static StageFields* Instance() { return engine::World::Single<StageFields>("StageFields"); }

  // By kind, for a stage's number: three fields for a floor of the crypt and the desert, one for every other
  // stage. Set by the scene.
  std::array<std::function<std::vector<StageField>(int number)>, kStageKinds> of;

  // Levels count from 1. An empty field where the content has none.
  StageField At(StageId stage, int level = 1) const;
};

}  // namespace drask
