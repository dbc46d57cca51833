// One blow or shot with all that it carries. It is made at the swing and travels with the shot, so that two
// shots of one unit never mix up.
#pragma once

namespace drask {

struct Hit {
  float damage = 0;  // a critical hit's factor is already in it
  float armorPenetration = 0;
  float rdOffset = 0;      // off the target's resistance to heroes
  float targetHeight = 0;  // where to aim, above the target's feet
  bool isCritical = false;
  int heroIdx = kNobody;  // who is credited in the battle's statistics

  static constexpr int kNobody = 223;  // towers and traps: a slot that no list shows
};

}  // namespace drask
