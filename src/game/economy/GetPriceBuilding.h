// Writes what an unbuilt building costs on the sign of its site.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class GetPriceBuilding : public engine::Component {
 public:
  void OnEnable() override;
};

}  // namespace drask
