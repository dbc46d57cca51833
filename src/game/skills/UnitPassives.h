// What a hero's own passive skills do for him alone: stronger blows, thicker armor, arrows that slow. They
// have no button and cost nothing; they count as long as he stands.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class UnitPassives : public engine::Component {
 public:
  // Reads the values of his stars anew. The same star gives the same result, however often it is asked.
  void UpdateSkillValue();

  void OnEnable() override { UpdateSkillValue(); }
};

}  // namespace drask
