// A source of sounds: a clip of its own, and any number of one-shots over it. Whether it still plays is
// calculated from the clock, so the game behaves the same without loudspeakers.
#pragma once

#include "engine/sound/AudioClip.h"

namespace engine {

class AudioChannel {
 public:
  AudioChannel() = default;
  AudioChannel(const AudioChannel&) = delete;
  AudioChannel& operator=(const AudioChannel&) = delete;
  ~AudioChannel() { Stop(); }

  // Changes apply from the next sound on.
  AudioClip clip;
  bool loop = false;
  float volume = 1;  // 1 at most; a one-shot's own volume may be higher

  static inline uint64_t startedSounds = 0;  // the number of sounds that all channels have started so far

  void Play();  // from the beginning
  void PlayOneShot(const AudioClip& oneShot, float oneShotVolume = 1);
  void Stop();  // one-shots too
  bool IsPlaying() const;

 private:
  // Real seconds of the world's clock: sounds run on while the game is paused.
  double clipEnd_ = 0;
  double oneShotEnd_ = 0;
};

}  // namespace engine
