#include "engine/audio/Mixer.h"

namespace engine {
namespace {

constexpr float kLoudest = 0.89f;
constexpr float kRecovery = 1.0f / (0.4f * kSampleRate);  // the limiter recovers within half a second
constexpr float kFadeOut = 1.0f / (0.12f * kSampleRate);  // a sound cut at once would click
constexpr size_t kPauseFade = kSampleRate / 100;          // … and so would a pause without a fade
constexpr size_t kMaxVoices = 48;
// Sixty swords that strike in one step sound like one, not like an explosion.
constexpr size_t kSameMoment = kSampleRate / 28;
// A sound that repeats as quickly as this would rattle: each repetition is quieter and has another pitch.
constexpr size_t kSeries = kSampleRate / 2;
constexpr std::array kSpeeds{1.0, 0.9, 1.07, 0.95, 1.12, 0.86, 1.03};

}  // namespace

void Mixer::Play(const AudioChannel& channel, std::shared_ptr<const Recording> recording, bool isLooping,
                 float volume) {
  for (Voice& voice : voices_)
    if (voice.channel == &channel && voice.isMainSound) voice.isStopping = true;
  voices_.push_back({&channel, std::move(recording), true, isLooping, volume});
}

void Mixer::PlayOneShot(const AudioChannel& channel, std::shared_ptr<const Recording> recording,
                        float volume) {
  // During a pause, waiting sounds may pass the limit: music among them must not be lost.
  if (!isPaused_ && voices_.size() >= kMaxVoices) return;
  float playing = 1;
  for (Voice& voice : voices_) {
    if (voice.recording != recording || voice.at > kSeries || voice.isStopping) continue;
    ++playing;
    if (voice.at > kSameMoment) continue;
    voice.volume = std::max(voice.volume, volume);
    return;
  }
  Voice& next = voices_.emplace_back(&channel, std::move(recording), false, false, volume);
  if (playing == 1) return;
  next.share = 1 / std::sqrt(playing);
  next.speed = kSpeeds[++repetitions_ % kSpeeds.size()];
}

void Mixer::Stop(const AudioChannel& channel) {
  for (Voice& voice : voices_)
    if (voice.channel == &channel) voice.isStopping = true;
}

void Mixer::Mix(std::span<Frame> out) {
  std::ranges::fill(out, Frame{});
  // Once a pause is silent, stopped sounds need no fade.
  if (pauseFade_ == kPauseFade) std::erase_if(voices_, [](const Voice& voice) { return voice.isStopping; });
  // Paused sounds play on until they have faded; the rest is heard after the pause.
  if (isPaused_) out = out.first(std::min(out.size(), kPauseFade - pauseFade_));
  std::erase_if(voices_, [&](Voice& voice) { return MixVoice(voice, out); });
  Limit(out);
  for (Frame& frame : out) {
    if (isPaused_) ++pauseFade_;
    else if (pauseFade_ > 0) --pauseFade_;
    const float open = 1 - static_cast<float>(pauseFade_) / kPauseFade;
    frame = {frame.left * open, frame.right * open};
  }
}

// True when the voice has ended.
bool Mixer::MixVoice(Voice& voice, std::span<Frame> out) {
  const Recording& recording = *voice.recording;
  const size_t ready = recording.Ready(), loop = recording.LoopSize();
  if (voice.isStopping && voice.at == 0) return true;  // not heard yet
  for (Frame& frame : out) {
    if (voice.isStopping && (voice.fade -= kFadeOut) <= 0) return true;
    const double position = voice.speed * static_cast<double>(voice.at);
    const size_t at = voice.isLooping ? voice.at % loop : static_cast<size_t>(position);
    if (at >= recording.Size()) return true;
    if (at >= ready) return false;  // not recorded yet

    Frame sample = recording.At(at);
    if (voice.speed != 1 && at + 1 < ready) {
      const Frame next = recording.At(at + 1);
      const auto rest = static_cast<float>(position - static_cast<double>(at));
      sample = {std::lerp(sample.left, next.left, rest), std::lerp(sample.right, next.right, rest)};
    }
    // From the second loop on, the echo of the last one is added.
    if (voice.isLooping && voice.at >= loop && at + loop < ready) {
      const Frame tail = recording.At(at + loop);
      sample = {sample.left + tail.left, sample.right + tail.right};
    }
    const float volume = voice.volume * voice.share * voice.fade;
    frame.left += sample.left * volume;
    frame.right += sample.right * volume;
    ++voice.at;
    if (voice.isLooping && voice.at >= 2 * loop) voice.at -= loop;
  }
  return false;
}

void Mixer::Limit(std::span<Frame> out) {
  for (Frame& frame : out) {
    const float peak = std::max(std::abs(frame.left), std::abs(frame.right));
    gain_ = std::min(1.0f, gain_ + kRecovery);
    if (peak * gain_ > kLoudest) gain_ = kLoudest / peak;
    frame = {frame.left * gain_, frame.right * gain_};
  }
}

}  // namespace engine
