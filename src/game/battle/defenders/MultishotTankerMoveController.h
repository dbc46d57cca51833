// A field hero that shoots at up to six enemies at once in dungeons, but only at one on other fields.
#pragma once

#include "game/battle/defenders/TankerMoveController.h"

namespace drask {

class MultishotTankerMoveController : public TankerMoveController {
 public:
  static constexpr size_t NUM_MULTISHOT = 6;
  std::vector<EnemyRef> targets;  // kept while the player moves the unit with the joystick

  void OnEnable() override;

 protected:
  Traits GetTraits() const override {
    return {.shootsBeyondRangeUnderHoldOrder = true, .isJoystickControlledInTown = false};
  }
  void FindTargetDG() override;
  void TraceTarget(bool ignoresOrders) override;
};

}  // namespace drask
