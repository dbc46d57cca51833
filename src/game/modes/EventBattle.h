// A rich monster and a minute's time: heroes alone strike it, and every blow pays. It need not fall.
#pragma once

#include "game/modes/RaidBattle.h"

namespace drask {

class EventBattle : public RaidBattle {
 public:
  explicit EventBattle(StageId stage);

  void Arrive() override;

 protected:
  void TimeIsUp() override { Win(); }
  Tally Earned() const override;
  std::string ResultTitle() const override;
};

}  // namespace drask
