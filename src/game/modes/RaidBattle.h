// A raid: one or more bosses must die before the time runs out. They stand on the field from the start.
#pragma once

#include "game/modes/StageBattle.h"

namespace drask {

class RaidBattle : public StageBattle {
 public:
  explicit RaidBattle(StageId stage);

  void SetUpField() override;

 protected:
  RaidBattle(State initialState, const Battlefield& battlefield, StageId stage)
      : StageBattle(initialState, battlefield, stage) {}

  void StartSpawning() override;
  void OnWon() override;
  std::string ResultTitle() const override;

  engine::Ref<engine::Object> bossContainer;  // the parent object of all bosses

 private:
  static engine::Routine introAnimator(engine::Ref<engine::Object> boss);
  // Lets the boss attack after `seconds`.
  engine::Routine Wake(engine::Ref<engine::Object> boss, float seconds);
  engine::Routine PlayDragonLanding(glm::vec3 position);
};

}  // namespace drask
