// Unused: a mana pool for an object on the battlefield. The castle's mana is in CastleHpMpController. The
// maximum is `baseMp`, and `termMp` more for each level of the castle.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class MPController : public engine::Component {
 public:
  int baseMp = 150, termMp = 50;
  int maxMp = 0, currentMp = 0;

  void OnStart() override;
  void UseMp(int value);
  void RecoverMp(int value) { currentMp = std::min(currentMp + value, maxMp); }
};

}  // namespace drask
