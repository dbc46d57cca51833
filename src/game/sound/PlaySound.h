// When the animator enters a certain state, plays up to six clips, each after its own delay, and shows an
// effect.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/sound/AudioClip.h"

namespace drask {

class PlaySound : public engine::Component {
 public:
  explicit PlaySound(engine::Tag state) : state(state) {}

  engine::Tag state;
  engine::AudioClip a, b, c, d, e, f;
  float delay = 0, delayB = 0, delayC = 0, delayD = 0, delayE = 0, delayF = 0;  // seconds of game time
  const engine::Template* Effect = nullptr;

  void OnCreate() override;

 private:
  void OnStateEnter();
};

}  // namespace drask
