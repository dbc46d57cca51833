// An event: for a minute, heroes alone attack a giant, and every hit earns mithril or gems. The giant doesn't
// have to die.
#pragma once

#include "game/modes/RaidBattle.h"

namespace drask {

class EventBattle : public RaidBattle {
 public:
  explicit EventBattle(StageId stage);

  void SetUpField() override;

 protected:
  void OnTimeLimit() override { Win(); }
  BattleCounts ResultCounts() const override;
  std::string ResultTitle() const override;
};

}  // namespace drask
