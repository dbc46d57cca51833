// A field hero that walks to wounded allies and heals them, one after the other.
#pragma once

#include "game/battle/defenders/TankerMoveController.h"

namespace drask {

class HealAttack;

class HealerMoveController : public TankerMoveController {
 public:
  void OnCreate() override;
  void OnEnable() override;
  void OnStep() override;

  void CommandGo() override;
  void HealTarget();  // starts a heal, unless the cool-down runs

 protected:
  Traits GetTraits() const override {
    return {.isJoystickControlledInTown = false, .squaredArrivalDistance = 9};
  }
  void FindTarget() override;
  void FindTargetDG() override { FindTarget(); }
  void TraceTarget(bool ignoresOrders) override;

 private:
  HealAttack* healAttack_ = nullptr;
};

}  // namespace drask
