// Adds up all sounds that play, and limits the sum so that it doesn't clip.
#pragma once

#include <memory>
#include <span>
#include <vector>

#include "engine/audio/SynthSound.h"

namespace engine {

class AudioChannel;

class Mixer {
 public:
  // Replaces the channel's own sound; one-shots play over it.
  void Play(const AudioChannel& channel, std::shared_ptr<const SynthSound> sound, bool isLooping,
            float volume);
  void PlayOneShot(const AudioChannel& channel, std::shared_ptr<const SynthSound> sound, float volume);
  void Stop(const AudioChannel& channel);
  // Pauses the sound output, for example while the window is minimized. Sounds that begin meanwhile are heard
  // afterwards. While only the game is paused, sounds play on.
  void Pause(bool isPaused) { isOutputPaused_ = isPaused; }

  void Mix(std::span<AudioFrame> output);

 private:
  struct Voice {
    const AudioChannel* channel = nullptr;  // identifies the channel; never dereferenced
    std::shared_ptr<const SynthSound> sound;
    bool isMainSound = false;  // the channel's own sound, not a one-shot
    bool isLooping = false;
    float volume = 1;
    float volumeFactor = 1;  // less when a sound repeats quickly
    double speed = 1;
    size_t framesPlayed = 0;
    bool isStopping = false;
    float fade = 1;
  };
  static bool MixVoice(Voice& voice, std::span<AudioFrame> output);
  void Limit(std::span<AudioFrame> output);

  std::vector<Voice> voices_;
  size_t repetitions_ = 0;  // of sounds that repeat quickly; picks the speed of the next one
  bool isOutputPaused_ = false;
  size_t pauseFade_ = 0;  // position in a pause's fade: from 0, full volume, to kPauseFadeFrames, silence
  float gain_ = 1;        // the limiter's factor on the volume
};

}  // namespace engine
