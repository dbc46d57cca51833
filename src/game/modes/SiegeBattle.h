// The Drask's hatchery has to break before the time runs out, while it goes on hatching.
#pragma once

#include "game/modes/StageBattle.h"

namespace drask {

class SiegeBattle : public StageBattle {
 public:
  explicit SiegeBattle(StageId stage);

  void Arrive() override;

 protected:
  void SetView() override;
  void Play() override;
  bool IsWon() const override;
  std::string ResultTitle() const override;
  bool PaysDouble() const override { return true; }

 private:
  engine::Routine Hatch();
  Arrival NextGroup();

  engine::Ref<EnemyHpController> hatchery_;
  size_t turn_ = 0;
};

}  // namespace drask
