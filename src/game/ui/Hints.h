// Short hints: the hand that points at a button, and lines of text that show for a second.
#pragma once

#include "engine/object/World.h"
#include "engine/routine/Routine.h"
#include "engine/ui/Label.h"
#include "game/ui/SceneRefs.h"

namespace drask {

class Hints : public SceneRefs<Hints> {
 public:
  static Hints& Instance() { return engine::World::Value<Hints>(); }

  // Says which castle level the next troop upgrade needs, and points at the castle's upgrade button.
  void TroopUpAlertFunc(int castleLevel);
  // Shows the pointing hand at this placement for two seconds.
  void ButtonIncatorAct(glm::vec3 anchoredPosition, glm::vec2 anchorMin, glm::vec2 anchorMax,
                        glm::vec2 pivot);
  void PointToTown();  // points at the button to the town, where the player can buy a needed building
  void HeroArrangementAlertFunc();  // shows the hint on placing heroes

  // The scene sets each SceneRef. Its name is only for the report of missing references.
  SceneRef<engine::Object> ButtonIndicator{this, "ButtonIndicator"},
      TroopUpTextAlertObj{this, "TroopUpTextAlertObj"},
      HeroArrangeAlertTextObj{this, "HeroArrangeAlertTextObj"};
  SceneRef<engine::Label> TroopUpTextAlert{this, "TroopUpTextAlert"},
      HeroArrangeAlertText{this, "HeroArrangeAlertText"};

 private:
  engine::Routine TroopUpAlert(int castleLevel);
  // The routine that ButtonIncatorAct starts.
  engine::Routine buttonIncatorAct(engine::Placement placement);
  engine::Routine HeroArrangementAlert();
};

}  // namespace drask
