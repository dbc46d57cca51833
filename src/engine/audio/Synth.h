// The synthesizer: turns a sound's definition into samples, a chunk at a time, so that music can start before
// all of it is computed.
#pragma once

#include <list>
#include <optional>
#include <span>

#include "engine/audio/Reverb.h"
#include "engine/sound/SoundDefinition.h"

namespace engine {

constexpr int kSampleRate = 44100;

class PlayingNote;

class Synth {
 public:
  // The definition must outlive the synthesizer.
  explicit Synth(const SoundDefinition& definition);
  ~Synth();

  // The next chunk; silence after the end.
  void Render(std::span<AudioFrame> output);

 private:
  void RenderBlock(std::span<AudioFrame> output);

  const SoundDefinition& definition_;
  std::optional<Reverb> reverb_;
  std::list<PlayingNote> playing_;
  size_t nextNote_ = 0;
  int64_t renderedFrames_ = 0;
};

}  // namespace engine
