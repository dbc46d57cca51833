// Names a new kind of enemy, or a boss, while the camera looks at it.
#pragma once

#include "engine/ui/Label.h"
#include "game/ui/FieldList.h"

namespace drask {

// What the panel tells of an enemy kind besides its name.
struct DraskData {
  std::string Class;   // the grade's letter
  int AttackType = 0;  // 0 melee, 1 ranged, 2 blows itself up
};

class NewcomerPanels : public virtual FieldList {
 public:
  std::vector<DraskData> enemyDatas;  // by enemy kind
  int s = 0;                          // the kind or boss that shows
  int enemyCamOrder = 0;              // from where the camera looks: 0 ground, 1 air, 2 large
  int kingCamOrder = 0;

  void SetEnemyInfoPanel(int day);
  void SetKingInfoPanel(int day);

  Field<engine::Object> EnemyInfoPanel{this, "EnemyInfoPanel"}, KingInfoPanel{this, "KingInfoPanel"};
  Field<engine::Label> EnemyNameText{this, "EnemyNameText"}, EnemyClassText{this, "EnemyClassText"},
      EnemyTypeText{this, "EnemyTypeText"}, EnemyTraitsText{this, "EnemyTraitsText"},
      EnemyTypeTitle{this, "EnemyTypeTitle"},
      KingNameText{this, "KingNameText"};
};

}  // namespace drask
