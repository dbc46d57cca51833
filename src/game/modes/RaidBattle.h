// A raid: a giant has to be killed before the time runs out. It stands on the field from the beginning.
#pragma once

#include "game/modes/StageBattle.h"

namespace drask {

class RaidBattle : public StageBattle {
 public:
  explicit RaidBattle(StageId stage);

  void SetUpField() override;

 protected:
  RaidBattle(State prepared, const Battlefield& kind, StageId stage) : StageBattle(prepared, kind, stage) {}

  void StartSpawning() override;
  void OnWon() override;
  std::string ResultTitle() const override;

  engine::Ref<engine::Object> giants;  // the group; each child is a giant

 private:
  static engine::Routine introAnimator(engine::Ref<engine::Object> giant);
  engine::Routine Wake(engine::Ref<engine::Object> giant, float seconds);  // lets it attack after `seconds`
  engine::Routine PlayDragonLanding(glm::vec3 where);
};

}  // namespace drask
