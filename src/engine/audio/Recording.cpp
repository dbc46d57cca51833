#include "engine/audio/Recording.h"

namespace engine {
namespace {

constexpr double kLongestEffect = 12;  // seconds
constexpr size_t kChunk = 4096;

size_t Frames(double seconds) { return static_cast<size_t>(std::ceil(seconds * kSampleRate)); }

}  // namespace

Recording::Recording(const Score& score)
    : size_(Frames(score.total)),
      samples_(std::make_unique_for_overwrite<Sample[]>(size_)),
      loop_(std::clamp<size_t>(Frames(score.length), 1, size_)) {}

void Recording::Write(std::span<const Frame> next) {
  const auto sample = [](float x) { return static_cast<int16_t>(std::clamp(x, -1.0f, 1.0f) * 32767); };
  size_t at = Ready();
  for (const Frame& frame : next) samples_[at++] = {sample(frame.left), sample(frame.right)};
  ready_.store(at, std::memory_order_release);
}

std::shared_ptr<const Recording> Studio::Record(const Score& score) {
  const bool isEffect = score.total <= kLongestEffect;
  if (isEffect && effects_[&score]) return effects_[&score];
  if (auto playing = music_[&score].lock()) return playing;

  auto recording = std::make_shared<Recording>(score);
  if (isEffect) effects_[&score] = recording;
  else music_[&score] = recording;
  // Records one chunk per call, until the end or until the recording is no longer used.
  const auto play = [synth = std::make_shared<Synth>(score), weakRecording = std::weak_ptr(recording)] {
    const auto recording = weakRecording.lock();
    if (!recording) return false;
    std::array<Frame, kChunk> chunk;
    const std::span next(chunk.data(), std::min(kChunk, recording->Size() - recording->Ready()));
    synth->Render(next);
    recording->Write(next);
    return recording->Ready() < recording->Size();
  };
  worker_.Add(play, isEffect);  // a click must not wait for the end of a song
  return recording;
}

}  // namespace engine
