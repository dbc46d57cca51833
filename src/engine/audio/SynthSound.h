// The samples of a piece of music or a sound effect, computed by the synthesizer. The beginning can play
// while the end is being computed.
#pragma once

#include <atomic>
#include <map>
#include <memory>
#include <span>

#include "engine/audio/Synth.h"
#include "engine/routine/Worker.h"

namespace engine {

class SynthSound {
 public:
  explicit SynthSound(const SoundDefinition& definition);

  // All sizes are counted in audio frames.
  size_t Size() const { return size_; }
  // A loop starts again after this length. The echo that follows is mixed into the new beginning.
  size_t LoopSize() const { return loopSize_; }
  // How much is synthesized already.
  size_t ReadySize() const { return readySize_.load(std::memory_order_acquire); }
  AudioFrame At(size_t i) const { return {samples_[i].left * kScale, samples_[i].right * kScale}; }

  void Append(std::span<const AudioFrame> frames);

 private:
  static constexpr float kScale = 1 / 32767.0f;
  struct Sample {
    int16_t left, right;
  };
  size_t size_;
  // Not initialized: clearing dozens of megabytes for a song would delay the next picture on the screen.
  std::unique_ptr<Sample[]> samples_;
  size_t loopSize_;
  std::atomic<size_t> readySize_ = 0;
};

// Synthesizes sounds on a thread of its own, each when it is needed.
class SynthThread {
 public:
  std::shared_ptr<const SynthSound> Synthesize(const SoundDefinition& definition);

 private:
  // Effects are kept until the program ends, a piece of music only while it plays.
  std::map<const SoundDefinition*, std::shared_ptr<SynthSound>> effects_;
  std::map<const SoundDefinition*, std::weak_ptr<SynthSound>> music_;
  Worker worker_;
};

}  // namespace engine
