// The player's unopened boxes.
#pragma once

namespace drask {

class BoxStock {
 public:
  static BoxStock& Instance();

  int numNormalBox = 0, numUniqueBox = 0, numLegendBox = 0;
  int numWeaponBox = 0, numLweaponBox = 0;  // ordinary and legendary item boxes
};

}  // namespace drask
