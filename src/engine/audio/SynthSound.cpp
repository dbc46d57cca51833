#include "engine/audio/SynthSound.h"

namespace engine {
namespace {

constexpr double kMaxEffectSeconds = 12;  // a longer sound is music
constexpr size_t kChunkFrames = 4096;

size_t FrameCount(double seconds) { return static_cast<size_t>(std::ceil(seconds * kSampleRate)); }

}  // namespace

SynthSound::SynthSound(const SoundDefinition& definition)
    : size_(FrameCount(definition.secondsUntilSilence)),
      samples_(std::make_unique_for_overwrite<Sample[]>(size_)),
      loopSize_(std::clamp<size_t>(FrameCount(definition.loopSeconds), 1, size_)) {}

void SynthSound::Append(std::span<const AudioFrame> frames) {
  const auto sample = [](float value) {
    return static_cast<int16_t>(std::clamp(value, -1.0f, 1.0f) * 32767);
  };
  size_t index = ReadySize();
  for (const AudioFrame& frame : frames) samples_[index++] = {sample(frame.left), sample(frame.right)};
  readySize_.store(index, std::memory_order_release);
}

std::shared_ptr<const SynthSound> SynthThread::Synthesize(const SoundDefinition& definition) {
  const bool isEffect = definition.secondsUntilSilence <= kMaxEffectSeconds;
  if (isEffect && effects_[&definition]) return effects_[&definition];
  if (auto playingMusic = music_[&definition].lock()) return playingMusic;

  auto sound = std::make_shared<SynthSound>(definition);
  if (isEffect) effects_[&definition] = sound;
  else music_[&definition] = sound;
  // Synthesizes one chunk per call, until the end or until the sound is no longer used.
  const auto synthesizeChunk = [synth = std::make_shared<Synth>(definition),
                                weakSound = std::weak_ptr(sound)] {
    const auto sound = weakSound.lock();
    if (!sound) return false;
    std::array<AudioFrame, kChunkFrames> chunk;
    const std::span frames(chunk.data(), std::min(kChunkFrames, sound->Size() - sound->ReadySize()));
    synth->Render(frames);
    sound->Append(frames);
    return sound->ReadySize() < sound->Size();
  };
  // Effects go first: the click of a button must not wait until a song is computed.
  worker_.Add(synthesizeChunk, isEffect);
  return sound;
}

}  // namespace engine
