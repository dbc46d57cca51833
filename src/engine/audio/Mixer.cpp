#include "engine/audio/Mixer.h"

namespace engine {
namespace {

constexpr float kLoudest = 0.89f;
constexpr float kRecovery = 1.0f / (0.4f * kSampleRate);  // the limiter lets go within half a second
constexpr float kFadeOut = 1.0f / (0.12f * kSampleRate);  // a sound cut at once would click
constexpr size_t kHolding = kSampleRate / 100;  // … and so would all that is held or let go at once
constexpr size_t kMostVoices = 48;
// Sixty swords that strike in one step sound like one, not like an explosion.
constexpr size_t kSameMoment = kSampleRate / 28;
// What repeats as quickly as this would rattle: together it is as loud as one, and each is a little higher or
// lower than the last.
constexpr size_t kSeries = kSampleRate / 2;
constexpr std::array kPaces{1.0, 0.9, 1.07, 0.95, 1.12, 0.86, 1.03};

}  // namespace

void Mixer::Play(const AudioChannel& channel, std::shared_ptr<const Recording> recording, bool isLooping,
                 float volume) {
  for (Voice& voice : voices_)
    if (voice.channel == &channel && voice.isOwn) voice.isStopping = true;
  voices_.push_back({&channel, std::move(recording), true, isLooping, volume});
}

void Mixer::PlayOneShot(const AudioChannel& channel, std::shared_ptr<const Recording> recording,
                        float volume) {
  // Held sounds pile up, and music among them must not be lost.
  if (!isPaused_ && voices_.size() >= kMostVoices) return;
  float together = 1;
  for (Voice& voice : voices_) {
    if (voice.recording != recording || voice.at > kSeries || voice.isStopping) continue;
    ++together;
    if (voice.at > kSameMoment) continue;
    voice.volume = std::max(voice.volume, volume);
    return;
  }
  Voice& next = voices_.emplace_back(&channel, std::move(recording), false, false, volume);
  if (together == 1) return;
  next.share = 1 / std::sqrt(together);
  next.pace = kPaces[++series_ % kPaces.size()];
}

void Mixer::Stop(const AudioChannel& channel) {
  for (Voice& voice : voices_)
    if (voice.channel == &channel) voice.isStopping = true;
}

void Mixer::Mix(std::span<Frame> out) {
  std::ranges::fill(out, Frame{});
  // Once a pause is silent, stopped sounds need no fade.
  if (held_ == kHolding) std::erase_if(voices_, [](const Voice& voice) { return voice.isStopping; });
  // Those that are held go on until they have faded, and no further: the rest is heard later.
  if (isPaused_) out = out.first(std::min(out.size(), kHolding - held_));
  std::erase_if(voices_, [&](Voice& voice) { return MixVoice(voice, out); });
  Limit(out);
  for (Frame& frame : out) {
    if (isPaused_) ++held_;
    else if (held_ > 0) --held_;
    const float open = 1 - static_cast<float>(held_) / kHolding;
    frame = {frame.left * open, frame.right * open};
  }
}

// True when the voice has ended.
bool Mixer::MixVoice(Voice& voice, std::span<Frame> out) {
  const Recording& recording = *voice.recording;
  const size_t ready = recording.Ready(), loop = recording.LoopSize();
  if (voice.isStopping && voice.at == 0) return true;  // nobody has heard it yet
  for (Frame& frame : out) {
    if (voice.isStopping && (voice.fade -= kFadeOut) <= 0) return true;
    const double place = voice.pace * static_cast<double>(voice.at);
    const size_t at = voice.isLooping ? voice.at % loop : static_cast<size_t>(place);
    if (at >= recording.Size()) return true;
    if (at >= ready) return false;  // the studio is not that far yet

    Frame sample = recording.At(at);
    if (voice.pace != 1 && at + 1 < ready) {
      const Frame next = recording.At(at + 1);
      const auto rest = static_cast<float>(place - static_cast<double>(at));
      sample = {std::lerp(sample.left, next.left, rest), std::lerp(sample.right, next.right, rest)};
    }
    // From the second round on, the end of the round before still rings.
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
