// What the player has switched on or off: 1 is on, 0 is off.
#pragma once

#include "engine/object/World.h"

namespace drask {

class Options {
 public:
  static Options& Instance() { return engine::World::Value<Options>(); }

  int isSoundOn = 0, isBGMOn = 0, isShakeOption = 0;  // sounds, music, shaking of the camera
  int isDmgDisplay = 0;                               // damage numbers
  int isCoinEff = 0;                                  // coins where enemies die
  int isHealthGauge = 0;                              // the units' hit-point bars
  int is30FPS = 1;                                    // 30 frames a second, else 60
  bool isAutoSkillOn = false;
  int isKorean = 0;  // unused, but kept in the save record
};

}  // namespace drask
