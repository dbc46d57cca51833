// An event: for a minute, heroes alone attack a giant, and every hit earns something. The giant need not die.
#pragma once

#include "game/modes/RaidBattle.h"

namespace drask {

class EventBattle : public RaidBattle {
 public:
  explicit EventBattle(StageId stage);

  void SetUpField() override;

 protected:
  void OnTimeLimit() override { Win(); }
  BattleCounts Earned() const override;
  std::string ResultTitle() const override;
};

}  // namespace drask
