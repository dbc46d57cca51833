// Puts the units around the castle back into their saved shape: at the start, and when the mode changes.
#pragma once

namespace drask {

class TroopLayout {
 public:
  static TroopLayout& Instance();

  void InitFrontTroop();
  void convertingFrontTroops();
  void convertingFrontTroopsHeroOnly();
};

}  // namespace drask
