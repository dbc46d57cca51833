// Shows the army's two combat powers, for defense and for battles away from the castle. After a change, each
// number counts from the old value to the new one.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/object/World.h"
#include "engine/routine/Routine.h"
#include "engine/ui/Label.h"
#include "game/ui/SceneRefs.h"

namespace drask {

class PowerDisplay : public SceneRefs<PowerDisplay> {
 public:
  static PowerDisplay& Instance() { return engine::World::Value<PowerDisplay>(); }

  // The old and the new value for defense, then those for battles away from the castle.
  void ShowUpgradeStat2(float FrontCombatpower1, float FrontCombatpower2, float exConquer, float Conquer);

  // How much the shown number changes in one frame while it differs from the new value by `difference`.
  static float CounterStep(float difference);

  // The scene sets each SceneRef. Its name is only for the report of missing references.
  SceneRef<engine::Animator> Pow{this, "Pow"};  // its bool "isDisappear" slides the widget away
  SceneRef<engine::Label> DpowText{this, "DpowText"}, CpowText{this, "CpowText"};  // defense, other battles

 private:
  static engine::Routine CountTo(engine::Ref<engine::Label> label, float from, float to);
};

}  // namespace drask
