// A field hero that shoots: it also aims at flyers, and normally chooses targets within its range. Under a
// hold order, it keeps shooting at its target even if that has left the range.
#pragma once

#include "game/battle/defenders/TankerMoveController.h"

namespace drask {

class RangeTankerMoveController : public TankerMoveController {
 protected:
  Traits GetTraits() const override {
    return {.aimsAtFlyers = true, .searchesInRangeOnly = true, .shootsBeyondRangeUnderHoldOrder = true};
  }
};

}  // namespace drask
