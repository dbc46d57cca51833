#include "engine/audio/Synth.h"

#include <numbers>

namespace engine {
namespace {

// Samples between two updates of pitch, filter and loudness: so few that nobody hears the steps.
constexpr size_t kBlock = 32;
constexpr float kBlockSeconds = static_cast<float>(kBlock) / kSampleRate;
constexpr float kMiddleA = 440, kMiddleANote = 69;
constexpr int kMaxVoicesPerNote = 7;
constexpr float kFadeSeconds = 0.05f;  // fades out the last echo

// The overtones of a bell and of a metal bar that is hit, each with its loudness; the high ones fade first.
struct Partial {
  float ratio;
  float volume;
};
constexpr Partial kBell[] = {{0.5f, 0.35f}, {1, 0.6f},  {1.19f, 0.3f},
                             {1.5f, 0.2f},  {2, 0.35f}, {2.51f, 0.12f}};
constexpr Partial kChime[] = {{1, 0.8f}, {2.76f, 0.25f}, {5.4f, 0.08f}};

// sin(2π phase) for a phase from 0 to 1, close enough for the ear.
float Sine(float phase) {
  const float t = phase > 0.5f ? phase - 1 : phase;
  const float y = 8 * t - 16 * t * std::abs(t);
  return 0.225f * (y * std::abs(y) - y) + y;
}

// PolyBLEP: smooths the jump of a saw or a pulse wave, which would alias otherwise.
float PolyBlep(float phase, float step) {
  if (phase < step) {
    const float t = phase / step;
    return t + t - t * t - 1;
  }
  if (phase > 1 - step) {
    const float t = (phase - 1) / step;
    return t * t + t + t + 1;
  }
  return 0;
}

float Saturate(float x) {
  x = std::clamp(x, -3.0f, 3.0f);
  return x * (27 + x * x) / (27 + 9 * x * x);
}

float LinearAt(Sweep sweep, float progress) { return sweep.from + (sweep.to - sweep.from) * progress; }

// Interpolates frequencies, which are heard by ratio.
float FrequencyAt(Sweep sweep, float progress) {
  return sweep.from * std::pow(sweep.to / sweep.from, progress);
}

float SemitoneRatio(float n) { return std::exp2(n / 12); }

// The loudness after `seconds`, from 1 to 0, of a sound that can't be heard any more after `decay`.
float Fade(float seconds, float decay) { return std::exp(-4.6f * seconds / std::max(decay, 0.001f)); }

// A state-variable filter: each sample can be read as low-pass, band-pass or high-pass output.
class Filter {
 public:
  void Tune(float hertz, float resonance) {
    const float g =
        std::tan(std::numbers::pi_v<float> * std::clamp(hertz, 20.0f, 0.45f * kSampleRate) / kSampleRate);
    k_ = 1 / resonance;
    a1_ = 1 / (1 + g * (g + k_));
    a2_ = g * a1_;
    a3_ = g * a2_;
  }
  float Low(float x) { return Step(x), low_; }
  float Band(float x) { return Step(x), band_ * k_; }
  float High(float x) { return Step(x), x - k_ * band_ - low_; }

 private:
  void Step(float x) {
    const float v = x - s2_;
    band_ = a1_ * s1_ + a2_ * v;
    low_ = s2_ + a2_ * s1_ + a3_ * v;
    s1_ = 2 * band_ - s1_;
    s2_ = 2 * low_ - s2_;
  }
  float k_ = 1, a1_ = 0, a2_ = 0, a3_ = 0;
  float s1_ = 0, s2_ = 0, low_ = 0, band_ = 0;
};

class Noise {
 public:
  explicit Noise(uint32_t seed) : state_(seed * 2654435761u + 1) {}
  float NextSample() {
    state_ = state_ * 1664525u + 1013904223u;
    return static_cast<float>(static_cast<int32_t>(state_)) * (1.0f / 2147483648.0f);
  }

 private:
  uint32_t state_;
};

// A plucked string (Karplus-Strong): noise in a loop as long as the tone's period, filtered at each round.
class PluckedString {
 public:
  void Pluck(float hertz, float damp, float decay, Noise& noise) {
    smoothing_ = std::clamp(damp, 0.0f, 1.0f) * 0.5f;
    const float length = kSampleRate / hertz - smoothing_;
    loop_.resize(static_cast<size_t>(length) + 2);
    fraction_ = length - std::floor(length);
    feedback_ = std::pow(0.001f, 1 / (hertz * std::max(decay, 0.01f)));

    // A damped string starts with noise that has fewer high tones.
    float a = 0, b = 0, mean = 0;
    const float brightness = 1 - 0.85f * damp;
    for (float& x : loop_) {
      a += brightness * (noise.NextSample() - a);
      b += brightness * (a - b);
      mean += x = b;
    }
    mean /= loop_.size();
    float loudest = 0.001f;
    for (float& x : loop_) loudest = std::max(loudest, std::abs(x -= mean));
    for (float& x : loop_) x *= 0.7f / loudest;
  }

  float NextSample() {
    const size_t size = loop_.size();
    // The period is no whole number of samples: interpolates between two.
    const float newer = loop_[(position_ + 2) % size], older = loop_[(position_ + 1) % size];
    const float sample = newer + (older - newer) * fraction_;
    const float output = sample + smoothing_ * (lastSample_ - sample);
    lastSample_ = sample;
    loop_[position_] = output * feedback_;
    position_ = (position_ + 1) % size;
    return output;
  }

 private:
  std::vector<float> loop_;
  size_t position_ = 0;
  float fraction_ = 0, smoothing_ = 0, feedback_ = 0, lastSample_ = 0;
};

}  // namespace

class PlayingNote {
 public:
  PlayingNote(const Note& note, const Instrument& instrument, uint32_t seed)
      : note_(note), instrument_(instrument), noise_(seed + 1) {
    const float angle = (instrument_.pan + 1) * std::numbers::pi_v<float> / 4;
    left_ = std::cos(angle) * note.strength * instrument_.volume;
    right_ = std::sin(angle) * note.strength * instrument_.volume;
    voices_ = std::clamp(static_cast<int>(instrument_.voices), 1, kMaxVoicesPerNote);
    for (int i = 0; i < voices_; ++i) phase_[i] = voices_ == 1 ? 0 : 0.5f + 0.5f * noise_.NextSample();
    if (instrument_.lowcut > 0) lowcut_.Tune(instrument_.lowcut, 0.7f);
    if (instrument_.wave == Wave::Pluck)
      pluckedString_.Pluck(Hertz(note.pitch), instrument_.damp, instrument_.decay, noise_);
  }

  bool IsOver() const {
    return age_ >= note_.length + instrument_.release || (age_ > instrument_.attack && loudness_ < 0.0001f);
  }

  // Adds the note to the output and to the reverb's input.
  void Render(std::span<AudioFrame> output, std::span<float> reverbInput) {
    SetPitch();
    SetFilter();
    const float nextLoudness = Loudness(age_ + kBlockSeconds);
    const float loudnessStep = (nextLoudness - loudness_) / kBlock;
    for (size_t i = 0; i < output.size(); ++i) {
      float x = Tone();
      if (instrument_.breath > 0) x += instrument_.breath * breath_.Band(noise_.NextSample());
      x = instrument_.band.from > 0 ? filter_.Band(x) : filter_.Low(x);
      if (instrument_.lowcut > 0) x = lowcut_.High(x);
      if (instrument_.drive > 0) x = Saturate(x * (1 + 4 * instrument_.drive)) / (1 + instrument_.drive);
      x *= loudness_ += loudnessStep;
      output[i].left += x * left_;
      output[i].right += x * right_;
      reverbInput[i] += x * instrument_.reverbFraction * (left_ + right_) * 0.5f;
    }
    loudness_ = nextLoudness;
    age_ += kBlockSeconds;
  }

 private:
  static float Hertz(float pitch) { return kMiddleA * SemitoneRatio(pitch - kMiddleANote); }

  float AgeFraction(float seconds) const {
    return seconds <= 0 ? 1.0f : std::min(1.0f, static_cast<float>(age_) / seconds);
  }

  void SetPitch() {
    const float glide = instrument_.glide > 0 ? instrument_.glide : static_cast<float>(note_.length);
    float pitch = note_.pitch + LinearAt(instrument_.pitch, AgeFraction(glide));
    // Vibrato begins gradually.
    if (instrument_.vibrato > 0)
      pitch += instrument_.vibrato / 100 * AgeFraction(0.4f) *
               Sine(std::fmod(static_cast<float>(age_) * instrument_.vibratoRate, 1.0f));
    hertz_ = std::min(Hertz(pitch), 0.45f * kSampleRate);
    for (int i = 0; i < voices_; ++i) {
      const float position = voices_ == 1 ? 0 : 2.0f * i / (voices_ - 1) - 1;
      step_[i] = hertz_ * SemitoneRatio(position * instrument_.spread / 200) / kSampleRate;
    }
  }

  void SetFilter() {
    const float progress = AgeFraction(static_cast<float>(note_.length));
    filter_.Tune(FrequencyAt(instrument_.band.from > 0 ? instrument_.band : instrument_.cutoff, progress),
                 instrument_.resonance);
    if (instrument_.breath > 0) breath_.Tune(hertz_ * 2, 1.5f);
  }

  bool FadesByItself() const {
    return instrument_.wave == Wave::Pluck || instrument_.wave == Wave::Bell ||
           instrument_.wave == Wave::Chime;
  }

  float Loudness(double age) const {
    const float t = static_cast<float>(age);
    float loudness = std::min(1.0f, t / std::max(instrument_.attack, 0.001f));
    if (t > instrument_.attack && !FadesByItself())
      loudness =
          instrument_.sustain + (1 - instrument_.sustain) * Fade(t - instrument_.attack, instrument_.decay);
    const float sinceEnd = t - static_cast<float>(note_.length);
    if (sinceEnd > 0) {
      const float remaining = std::max(0.0f, 1 - sinceEnd / std::max(instrument_.release, 0.001f));
      loudness *= remaining * remaining;
    }
    if (instrument_.tremolo > 0)
      loudness *=
          1 - instrument_.tremolo * (0.5f + 0.5f * Sine(std::fmod(t * instrument_.tremoloRate, 1.0f)));
    return loudness;
  }

  float Tone() {
    switch (instrument_.wave) {
      case Wave::Noise:
        return noise_.NextSample();
      case Wave::Pluck:
        return pluckedString_.NextSample();
      case Wave::Bell:
        return SumPartials(kBell);
      case Wave::Chime:
        return SumPartials(kChime);
      default:
        break;
    }
    float sum = 0;
    for (int i = 0; i < voices_; ++i) {
      const float phase = phase_[i];
      const float step = step_[i];
      switch (instrument_.wave) {
        case Wave::Triangle:
          sum += 1 - 4 * std::abs(phase - 0.5f);
          break;
        case Wave::Saw:
          sum += 2 * phase - 1 - PolyBlep(phase, step);
          break;
        case Wave::Pulse: {
          const float shiftedPhase = phase < 0.5f ? phase + 0.5f : phase - 0.5f;
          sum += (phase < 0.5f ? 1.0f : -1.0f) + PolyBlep(phase, step) - PolyBlep(shiftedPhase, step);
          break;
        }
        default:
          sum += Sine(phase);
      }
      phase_[i] = phase + step >= 1 ? phase + step - 1 : phase + step;
    }
    return sum / std::sqrt(static_cast<float>(voices_));
  }

  float SumPartials(std::span<const Partial> partials) {
    // Updated once per block, like pitch and filter.
    if (partialsAge_ != age_) {
      partialsAge_ = age_;
      for (size_t i = 0; i < partials.size(); ++i)
        partialVolumes_[i] = partials[i].volume *
                             Fade(static_cast<float>(age_), instrument_.decay / std::sqrt(partials[i].ratio));
    }
    float sum = 0;
    for (size_t i = 0; i < partials.size(); ++i) {
      sum += partialVolumes_[i] * Sine(phase_[i]);
      phase_[i] += step_[0] * partials[i].ratio;
      phase_[i] -= std::floor(phase_[i]);
    }
    return sum;
  }

  const Note& note_;
  const Instrument& instrument_;
  Noise noise_;
  PluckedString pluckedString_;
  Filter filter_, breath_, lowcut_;
  std::array<float, kMaxVoicesPerNote> phase_{}, step_{}, partialVolumes_{};
  int voices_ = 1;
  float left_ = 0, right_ = 0;
  float hertz_ = 0;
  float loudness_ = 0;
  double age_ = 0;
  double partialsAge_ = -1;
};

Synth::Synth(const SoundDefinition& definition) : definition_(definition) {
  if (definition.reverbSeconds > 0) reverb_.emplace(definition.reverbSeconds, kSampleRate);
}

Synth::~Synth() = default;

void Synth::Render(std::span<AudioFrame> output) {
  for (size_t blockStart = 0; blockStart < output.size(); blockStart += kBlock)
    RenderBlock(output.subspan(blockStart, std::min(kBlock, output.size() - blockStart)));
}

void Synth::RenderBlock(std::span<AudioFrame> output) {
  std::ranges::fill(output, AudioFrame{});
  std::array<float, kBlock> reverbInput{};

  renderedFrames_ += static_cast<int64_t>(output.size());
  for (; nextNote_ < definition_.notes.size() &&
         definition_.notes[nextNote_].start * kSampleRate < renderedFrames_;
       ++nextNote_) {
    const Note& note = definition_.notes[nextNote_];
    playing_.emplace_back(note, definition_.instruments[note.instrument], static_cast<uint32_t>(nextNote_));
  }
  for (PlayingNote& note : playing_) note.Render(output, reverbInput);
  playing_.remove_if([](const PlayingNote& note) { return note.IsOver(); });

  const float remainingSeconds =
      static_cast<float>(definition_.secondsUntilSilence) - static_cast<float>(renderedFrames_) / kSampleRate;
  const float volume = definition_.volume * std::clamp(remainingSeconds / kFadeSeconds, 0.0f, 1.0f);
  for (size_t i = 0; i < output.size(); ++i) {
    const AudioFrame echo = reverb_ ? reverb_->Step(reverbInput[i]) : AudioFrame{};
    output[i] = {(output[i].left + echo.left) * volume, (output[i].right + echo.right) * volume};
  }
}

}  // namespace engine
