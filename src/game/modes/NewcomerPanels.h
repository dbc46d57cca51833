// Names a new kind of enemy, or a boss, while the camera looks at it.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Label.h"
#include "game/battle/enemies/EnemyData.h"
#include "game/battle/waves/WaveTables.h"
#include "game/ui/FieldList.h"

namespace drask {

class NewcomerPanels : public SceneFields<NewcomerPanels> {
 public:
  static NewcomerPanels& Instance() { return engine::World::Value<NewcomerPanels>(); }

  EnemyData::List enemyDatas, bossDatas;  // by kind; set by the scene
  int s = 0;                              // the kind or boss that shows
  int enemyCamOrder = 0;                  // the camera's anchor: 0 ground, 1 air, 2 large
  int kingCamOrder = 0;

  void SetEnemyInfoPanel(int day);
  void SetKingInfoPanel(int day);
  // Moves the camera's anchors back until the newcomers at `place` fit on screen beside the panels.
  void FitNewcomers(const EnemyGroup& group, glm::vec3 place);
  void WaveEnemyZoomCam();

  Field<engine::Object> EnemyInfoPanel{this, "EnemyInfoPanel"}, KingInfoPanel{this, "KingInfoPanel"};
  Field<engine::Label> EnemyNameText{this, "EnemyNameText"}, EnemyClassText{this, "EnemyClassText"},
      EnemyTypeText{this, "EnemyTypeText"}, EnemyTraitsText{this, "EnemyTraitsText"},
      EnemyTypeTitle{this, "EnemyTypeTitle"}, KingNameText{this, "KingNameText"};
};

}  // namespace drask
