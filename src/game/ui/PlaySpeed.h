// How fast the game runs: 1x and 1.5x for everyone, up to 2.5x with bought game-speed days. When these
// have ended, the higher speeds stay until a save is loaded.
#pragma once

#include "engine/object/World.h"

namespace drask {

class AccDisplayer;

class PlaySpeed {
 public:
  static PlaySpeed& Instance() { return engine::World::Value<PlaySpeed>(); }

  static constexpr int kSpeeds = 4;

  int TimeScalerType = 0;                  // 0: only 1x, until a save is loaded; 1: also 1.5x; 2: all speeds
  int playSpeed = 0;                       // index of the chosen speed, from 0
  int scalerEndAt = 0;                     // when the game-speed days end, in Unix seconds
  engine::Ref<AccDisplayer> accDisplayer;  // shows how long the game-speed days still last

  void InitTimeScaler();       // shows the speed button when there is a choice, and the chosen speed on it
  void KeepTimeScaler();       // applies the chosen speed again
  void ReapplyUnlessPaused();  // the same when a battle begins, unless the game is paused
  void TimeScaler();           // for the speed button: chooses the next speed
  void EarnTimescaler(int days);

 private:
  int SpeedCount();
  int ValidSpeed(int speed);  // `speed` if the player may choose it, else 0
  void Apply(int speed);
};

}  // namespace drask
