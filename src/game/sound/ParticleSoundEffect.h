// The one sound of a particle effect, heard when it first appears; reused from the pool, the effect is
// silent.
#pragma once

#include "game/sound/SoundManager.h"

namespace drask {

class ParticleSoundEffect : public engine::Component {
 public:
  engine::AudioClip SoundEffect;
  float PlaybackVolume = 1;
  float timeDelay = 0;  // above 0 the effect never sounds

  void OnFrame() override {
    if (effectPlayed || !SoundEffect || timeDelay > 0) return;
    effectPlayed = true;
    SoundManager::Instance()->SbasicUI(SoundEffect, PlaybackVolume);
  }

 private:
  bool effectPlayed = false;
};

}  // namespace drask
