// Highlights the order button whose order is active, and dims all of them while there are no troops to order.
// A component of the buttons' row.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class OrderHighlight : public engine::Component {
 public:
  engine::Object *go = nullptr, *hold = nullptr, *back = nullptr;  // the three buttons' frames

  void OnFrame() override;
};

}  // namespace drask
