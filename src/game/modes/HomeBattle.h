// A defense of the castle itself: units stand on the wall and in front of the gate, and after a defeat the
// castle sinks.
#pragma once

#include "game/battle/Battle.h"

namespace drask {

class HomeBattle : public Battle {
 public:
  using Battle::Battle;

 protected:
  void ShowBattleInterface() override;
  void StartFight() override;
  void OnLost() override;
  void ShowDefeat() override;
  void RestoreAfterBattle() override;

 private:
  // Plays a unit's death after a random delay.
  static engine::Routine DieDelayAction(engine::Ref<engine::Object> unit);
};

}  // namespace drask
