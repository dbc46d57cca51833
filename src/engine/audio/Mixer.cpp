#include "engine/audio/Mixer.h"

namespace engine {
namespace {

constexpr float kMaxAmplitude = 0.89f;
constexpr float kRecoveryPerFrame = 1.0f / (0.4f * kSampleRate);  // the limiter recovers within half a second
constexpr float kFadeOutPerFrame = 1.0f / (0.12f * kSampleRate);  // a sound cut at once would click
constexpr size_t kPauseFadeFrames = kSampleRate / 100;  // an output paused without a fade would click, too
constexpr size_t kMaxVoices = 48;
// Equal sounds that begin within this time are played once: sixty swords that hit in one step would sound
// like an explosion.
constexpr size_t kSameMomentFrames = kSampleRate / 28;
// A sound that repeats within this time would rattle, so each repetition is quieter and has another pitch.
constexpr size_t kRepetitionFrames = kSampleRate / 2;
constexpr std::array kSpeeds{1.0, 0.9, 1.07, 0.95, 1.12, 0.86, 1.03};

}  // namespace

void Mixer::Play(const AudioChannel& channel, std::shared_ptr<const SynthSound> sound, bool isLooping,
                 float volume) {
  for (Voice& voice : voices_)
    if (voice.channel == &channel && voice.isMainSound) voice.isStopping = true;
  voices_.push_back({&channel, std::move(sound), /*isMainSound=*/true, isLooping, volume});
}

void Mixer::PlayOneShot(const AudioChannel& channel, std::shared_ptr<const SynthSound> sound, float volume) {
  // While the output is paused, more than kMaxVoices sounds may wait. None is dropped, because some music is
  // played as a one-shot, too.
  if (!isOutputPaused_ && voices_.size() >= kMaxVoices) return;
  float playingCount = 1;  // equal sounds, with the new one
  for (Voice& voice : voices_) {
    if (voice.sound != sound || voice.framesPlayed > kRepetitionFrames || voice.isStopping) continue;
    ++playingCount;
    if (voice.framesPlayed > kSameMomentFrames) continue;
    voice.volume = std::max(voice.volume, volume);
    return;
  }
  Voice& newVoice =
      voices_.emplace_back(&channel, std::move(sound), /*isMainSound=*/false, /*isLooping=*/false, volume);
  if (playingCount == 1) return;
  newVoice.volumeFactor = 1 / std::sqrt(playingCount);
  newVoice.speed = kSpeeds[++repetitions_ % kSpeeds.size()];
}

void Mixer::Stop(const AudioChannel& channel) {
  for (Voice& voice : voices_)
    if (voice.channel == &channel) voice.isStopping = true;
}

void Mixer::Mix(std::span<AudioFrame> output) {
  std::ranges::fill(output, AudioFrame{});
  // Once the paused output is silent, stopped sounds need no fade.
  if (pauseFade_ == kPauseFadeFrames)
    std::erase_if(voices_, [](const Voice& voice) { return voice.isStopping; });
  // A paused output plays on until it has faded; the rest of the sounds is heard after the pause.
  if (isOutputPaused_) output = output.first(std::min(output.size(), kPauseFadeFrames - pauseFade_));
  std::erase_if(voices_, [&](Voice& voice) { return MixVoice(voice, output); });
  Limit(output);
  for (AudioFrame& frame : output) {
    if (isOutputPaused_) ++pauseFade_;
    else if (pauseFade_ > 0) --pauseFade_;
    const float pauseVolume = 1 - static_cast<float>(pauseFade_) / kPauseFadeFrames;
    frame = {frame.left * pauseVolume, frame.right * pauseVolume};
  }
}

// True when the voice has ended.
bool Mixer::MixVoice(Voice& voice, std::span<AudioFrame> output) {
  const SynthSound& sound = *voice.sound;
  const size_t readySize = sound.ReadySize(), loopSize = sound.LoopSize();
  if (voice.isStopping && voice.framesPlayed == 0) return true;  // not heard yet
  for (AudioFrame& frame : output) {
    if (voice.isStopping && (voice.fade -= kFadeOutPerFrame) <= 0) return true;
    const double position = voice.speed * static_cast<double>(voice.framesPlayed);
    const size_t frameIndex = voice.isLooping ? voice.framesPlayed % loopSize : static_cast<size_t>(position);
    if (frameIndex >= sound.Size()) return true;
    if (frameIndex >= readySize) return false;  // not synthesized yet

    AudioFrame sample = sound.At(frameIndex);
    if (voice.speed != 1 && frameIndex + 1 < readySize) {
      const AudioFrame nextSample = sound.At(frameIndex + 1);
      const auto fraction = static_cast<float>(position - static_cast<double>(frameIndex));
      sample = {std::lerp(sample.left, nextSample.left, fraction),
                std::lerp(sample.right, nextSample.right, fraction)};
    }
    // After the loop's end, the samples contain its echo, which is heard from the second loop on.
    if (voice.isLooping && voice.framesPlayed >= loopSize && frameIndex + loopSize < readySize) {
      const AudioFrame echo = sound.At(frameIndex + loopSize);
      sample = {sample.left + echo.left, sample.right + echo.right};
    }
    const float volume = voice.volume * voice.volumeFactor * voice.fade;
    frame.left += sample.left * volume;
    frame.right += sample.right * volume;
    ++voice.framesPlayed;
    if (voice.isLooping && voice.framesPlayed >= 2 * loopSize) voice.framesPlayed -= loopSize;
  }
  return false;
}

void Mixer::Limit(std::span<AudioFrame> output) {
  for (AudioFrame& frame : output) {
    const float peak = std::max(std::abs(frame.left), std::abs(frame.right));
    gain_ = std::min(1.0f, gain_ + kRecoveryPerFrame);
    if (peak * gain_ > kMaxAmplitude) gain_ = kMaxAmplitude / peak;
    frame = {frame.left * gain_, frame.right * gain_};
  }
}

}  // namespace engine
