// An event: for a minute, heroes without soldiers attack a boss, and every hit earns mithril or gems. The
// boss doesn't have to die.
#pragma once

#include "game/modes/RaidBattle.h"

namespace drask {

class EventBattle : public RaidBattle {
 public:
  explicit EventBattle(StageId stage);

  void SetUpField() override;

 protected:
  void OnTimeLimit() override { Win(); }
  BattleResults GetBattleResults() const override;
  std::string ResultTitle() const override;
};

}  // namespace drask
