// The data of one strike or shot. It is made when the swing starts and travels with the shot, so that two
// shots of one unit are never mixed up.
#pragma once

namespace drask {

struct Hit {
  float damage = 0;  // a critical hit's factor is already in it
  float armorPenetration = 0;
  float rdOffset = 0;      // subtracted from the target's resistance
  float targetHeight = 0;  // where to aim, above the target's position
  bool isCritical = false;
  int heroIdx = kNoHero;  // the attacker's slot in the battle's statistics

  static constexpr int kNoHero = 223;  // towers and traps: a slot of the statistics that isn't shown
};

}  // namespace drask
