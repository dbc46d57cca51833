// Battles away from the castle: conquest, raids, events, sieges, dungeons, and the town's defense.
#pragma once

namespace drask {

class AwayBattles {
 public:
  static AwayBattles& Instance();

  void ConquerFailed();  // the defeat of any of them
};

}  // namespace drask
