// An audio output that prints what would be played.
#pragma once

#include "engine/object/World.h"
#include "engine/sound/AudioOutput.h"

namespace drask {

// Prints a line for each sound that begins, and for each channel that falls silent before its sound has
// ended: the time in seconds, the channel's number, the sound and its volume.
class SoundLog : public engine::AudioOutput {
 public:
  explicit SoundLog(const engine::World& world) : world_(world) {}

  void Play(const engine::AudioChannel& channel, const engine::SoundDefinition& sound, bool isLooping,
            float volume) override;
  void PlayOneShot(const engine::AudioChannel& channel, const engine::SoundDefinition& sound,
                   float volume) override;
  void Stop(const engine::AudioChannel& channel) override;
  void Pause(bool isPaused) override;

 private:
  struct ChannelState {
    int number = 0;
    std::string name;  // the sound that lasts longest; empty if none has begun since the last Stop
    double end = 0;    // of that sound, in real seconds
  };
  ChannelState& StateOf(const engine::AudioChannel& channel);
  void PrintLine(const ChannelState& channel, std::string_view text) const;

  const engine::World& world_;
  std::map<const engine::AudioChannel*, ChannelState> channels_;
};

}  // namespace drask
