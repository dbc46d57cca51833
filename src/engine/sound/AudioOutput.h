// The computer's loudspeakers. There are none in a run without a window, and where no device opens; the game
// goes on in silence.
#pragma once

#include <memory>

#include "engine/sound/SoundDefinition.h"

namespace engine {

class AudioChannel;

class AudioOutput {
 public:
  virtual ~AudioOutput() = default;

  // Replaces the channel's sound; one-shots are mixed over it.
  virtual void Play(const AudioChannel& channel, const SoundDefinition& sound, bool isLooping,
                    float volume) = 0;
  virtual void PlayOneShot(const AudioChannel& channel, const SoundDefinition& sound, float volume) = 0;
  virtual void Stop(const AudioChannel& channel) = 0;
  // Pauses every sound of every channel.
  virtual void Pause(bool isPaused) = 0;

  // Null if there are no loudspeakers.
  static AudioOutput* Device() { return device_.get(); }
  static void SetDevice(std::unique_ptr<AudioOutput> device) { device_ = std::move(device); }

 private:
  static inline std::unique_ptr<AudioOutput> device_;
};

}  // namespace engine
