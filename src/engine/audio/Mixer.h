// Everything that sounds at one moment, added up and kept below the point where loudspeakers crack.
#pragma once

#include <memory>
#include <span>
#include <vector>

#include "engine/audio/Recording.h"

namespace engine {

class AudioChannel;

class Mixer {
 public:
  // The channel's own sound, in place of the one before.
  void Play(const AudioChannel& channel, std::shared_ptr<const Recording> recording, bool isLooping,
            float volume);
  void PlayOneShot(const AudioChannel& channel, std::shared_ptr<const Recording> recording, float volume);
  void Stop(const AudioChannel& channel);
  void Pause(bool isPaused) { isPaused_ = isPaused; }

  void Mix(std::span<Frame> out);

 private:
  struct Voice {
    const AudioChannel* channel = nullptr;  // tells whose voice it is; never followed
    std::shared_ptr<const Recording> recording;
    bool isOwn = false;
    bool isLooping = false;
    float volume = 1;
    float share = 1;  // of it, in a quick series
    double pace = 1;
    size_t at = 0;  // since it began
    bool isStopping = false;
    float fade = 1;
  };
  static bool MixVoice(Voice& voice, std::span<Frame> out);
  void Limit(std::span<Frame> out);

  std::vector<Voice> voices_;
  size_t series_ = 0;
  bool isPaused_ = false;
  size_t held_ = 0;  // frames of the way into silence, or back
  float gain_ = 1;
};

}  // namespace engine
