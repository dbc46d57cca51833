// The panels that introduce a new kind of enemy, or a boss, while the camera looks at it.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Label.h"
#include "game/battle/enemies/EnemyData.h"
#include "game/battle/waves/WaveTables.h"
#include "game/ui/SceneRefs.h"

namespace drask {

class NewEnemyPanels : public SceneRefs<NewEnemyPanels> {
 public:
  static NewEnemyPanels& Instance() { return engine::World::Value<NewEnemyPanels>(); }

  EnemyData::List enemyDatas, bossDatas;  // by kind; set by the scene
  int s = 0;                              // the kind or boss that is shown
  int enemyCamOrder = 0;  // where the camera stands: 0 for ground, 1 for flying, 2 for large enemies
  int kingCamOrder = 0;   // the same for a boss

  void SetEnemyInfoPanel(int day);
  void SetKingInfoPanel(int day);
  // Sets the camera positions from which the enemies at `position` fit on screen beside the panels.
  void MoveCameraAnchors(const EnemyGroup& group, glm::vec3 position);
  void WaveEnemyZoomCam();  // moves the camera to the new kind of enemy

  SceneRef<engine::Object> EnemyInfoPanel{this, "EnemyInfoPanel"}, KingInfoPanel{this, "KingInfoPanel"};
  SceneRef<engine::Label> EnemyNameText{this, "EnemyNameText"}, EnemyClassText{this, "EnemyClassText"},
      EnemyTypeText{this, "EnemyTypeText"}, EnemyTraitsText{this, "EnemyTraitsText"},
      EnemyTypeTitle{this, "EnemyTypeTitle"}, KingNameText{this, "KingNameText"};
};

}  // namespace drask
