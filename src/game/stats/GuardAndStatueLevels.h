// The levels of the five kinds of town guards and of the four guardian statues.
#pragma once

namespace drask {

class GuardAndStatueLevels {
 public:
  int TdSpearLv = 1, TdShieldLv = 1, TdCavalryLv = 1, TdArcherLv = 1, TdMageLv = 1;
  std::array<int, 4> guardianStatueLv{1, 1, 1, 1};
};

}  // namespace drask
