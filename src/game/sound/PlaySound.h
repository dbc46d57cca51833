// Sounds of an animation: when the figure enters a state, up to six clips follow, each after its own delay,
// and an effect appears.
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
