// A land to take back: everybody who waits there has to fall, and whatever the Drask have raised. The people
// talk before and after.
#pragma once

#include "game/modes/StageBattle.h"

namespace drask {

class ConquestBattle : public StageBattle {
 public:
  explicit ConquestBattle(StageId stage);

  void Reached() override;

 protected:
  void Play() override;
  void Celebrate() override;
  std::string ResultTitle() const override;

 private:
  engine::Routine Invade();
  engine::Routine Thank();
  Arrival NextGroup();
  float Sight() const;

  size_t left_;  // groups that are still to come, the farthest first
};

}  // namespace drask
