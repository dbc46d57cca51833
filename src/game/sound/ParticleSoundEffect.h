// The sound of a particle effect. It plays once, and not again when the effect is reused from the pool.
#pragma once

#include "game/sound/SoundManager.h"

namespace drask {

class ParticleSoundEffect : public engine::Component {
 public:
  engine::AudioClip SoundEffect;
  float PlaybackVolume = 1;
  float timeDelay = 0;  // above 0 the sound never plays

  void OnFrame() override {
    if (effectPlayed || !SoundEffect || timeDelay > 0) return;
    effectPlayed = true;
    SoundManager::Instance()->SbasicUI(SoundEffect, PlaybackVolume);
  }

 private:
  bool effectPlayed = false;
};

}  // namespace drask
