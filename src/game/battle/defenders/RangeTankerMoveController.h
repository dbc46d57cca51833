// A field hero that shoots: it also aims at flyers, and takes only targets within its range.
#pragma once

#include "game/battle/defenders/TankerMoveController.h"

namespace drask {

class RangeTankerMoveController : public TankerMoveController {
 protected:
  Traits GetTraits() const override {
    return {.aimsAtFlyers = true, .targetsInRangeOnly = true, .ignoresRangeUnderHoldOrder = true};
  }
};

}  // namespace drask
