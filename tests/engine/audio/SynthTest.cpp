#include "engine/audio/Mixer.h"
#include "engine/audio/Synth.h"
#include "engine/sound/AudioChannel.h"

using namespace engine;

namespace {

std::vector<AudioFrame> Play(const SoundDefinition& definition) {
  std::vector<AudioFrame> out(static_cast<size_t>(definition.secondsUntilSilence * kSampleRate));
  Synth(definition).Render(out);
  return out;
}

// How strong a tone of this frequency is in the sound.
double Strength(std::span<const AudioFrame> sound, double hertz) {
  double a = 0, b = 0;
  for (size_t i = 0; i < sound.size(); ++i) {
    const double phase = 2 * M_PI * hertz * i / kSampleRate;
    a += sound[i].left * std::cos(phase), b += sound[i].left * std::sin(phase);
  }
  return std::hypot(a, b);
}

TEST(SynthTest, EveryInstrumentIsInTune) {
  for (const char* wave : {"sine", "triangle", "saw", "pulse", "pluck", "chime", "bell"}) {
    Instruments instruments;
    const SoundDefinition definition =
        ReadSoundDefinitions(fmt::format("instrument i wave={} decay=2 sustain=1\nsound a\ni A4:2\n", wave),
                             "a", instruments)
            .at(0);
    const std::vector<AudioFrame> sound = Play(definition);
    EXPECT_GT(Strength(sound, 440), 3 * Strength(sound, 435)) << wave;
    EXPECT_GT(Strength(sound, 440), 3 * Strength(sound, 445)) << wave;
  }
}

std::shared_ptr<SynthSound> Steady(float level, size_t frames, double loop = 0) {
  SoundDefinition definition;
  definition.secondsUntilSilence = static_cast<double>(frames) / kSampleRate;
  definition.loopSeconds = loop > 0 ? loop : definition.secondsUntilSilence;
  auto sound = std::make_shared<SynthSound>(definition);
  sound->Append(std::vector<AudioFrame>(frames, {level, level}));
  return sound;
}

TEST(MixerTest, ManySoundsTogetherDoNotClip) {
  Mixer mixer;
  AudioChannel channel;
  for (int i = 0; i < 30; ++i) mixer.PlayOneShot(channel, Steady(0.9f, 4000), 3);
  std::vector<AudioFrame> out(4000);
  mixer.Mix(out);
  for (const AudioFrame& frame : out) ASSERT_LE(std::abs(frame.left), 0.9f);
}

TEST(MixerTest, TheSameSoundStartedSeveralTimesAtOncePlaysOnce) {
  Mixer mixer;
  AudioChannel channel;
  const auto blow = Steady(0.1f, 4000);
  for (int i = 0; i < 5; ++i) mixer.PlayOneShot(channel, blow, 1);
  std::vector<AudioFrame> out(64);
  mixer.Mix(out);
  EXPECT_NEAR(out[32].left, 0.1f, 0.001f);
}

TEST(MixerTest, QuickRepetitionsAreQuieterAndHaveAnotherPitch) {
  constexpr size_t kLength = 8000, kSecondStart = 6000;
  Mixer mixer;
  AudioChannel channel;
  const auto blow = Steady(0.1f, kLength);
  const auto hear = [&](size_t frames) {
    std::vector<AudioFrame> out(frames);
    mixer.Mix(out);
    return out;
  };
  const auto lasts = [](const std::vector<AudioFrame>& out) {
    return std::ranges::count_if(out, [](const AudioFrame& frame) { return frame.left > 0; });
  };
  mixer.PlayOneShot(channel, blow, 1);
  hear(kSecondStart);
  mixer.PlayOneShot(channel, blow, 1);
  const std::vector<AudioFrame> second = hear(kSampleRate);
  EXPECT_LT(second[kLength - kSecondStart + 100].left, 0.08f);
  EXPECT_GT(std::abs(lasts(second) - static_cast<ptrdiff_t>(kLength)), 200);  // another pitch

  mixer.PlayOneShot(channel, blow, 1);
  const std::vector<AudioFrame> later = hear(kSampleRate);
  EXPECT_NEAR(later[100].left, 0.1f, 0.001f);
  EXPECT_EQ(lasts(later), kLength);
}

TEST(MixerTest, MusicThatBeginsDuringAPausePlaysAfterIt) {
  Mixer mixer;
  AudioChannel effects, music;
  mixer.Pause(true);
  for (int i = 0; i < 100; ++i) mixer.PlayOneShot(effects, Steady(0.2f, 90000), 1);
  mixer.PlayOneShot(music, Steady(0.1f, 90000), 1);
  mixer.Pause(false);
  mixer.Stop(effects);
  std::vector<AudioFrame> out(64);
  mixer.Mix(out);
  EXPECT_NEAR(out[32].left, 0.1f, 0.001f);
}

TEST(MixerTest, PausingAndResumingDoesNotClick) {
  constexpr size_t kLength = 9000;
  Mixer mixer;
  AudioChannel channel;
  mixer.PlayOneShot(channel, Steady(0.5f, kLength), 1);
  std::vector<AudioFrame> heard;
  const auto hear = [&](bool isPaused, size_t frames) {
    mixer.Pause(isPaused);
    heard.resize(heard.size() + frames);
    mixer.Mix(std::span(heard).last(frames));
  };
  hear(false, 1024);
  hear(true, 1024);
  EXPECT_EQ(heard.back().left, 0);
  hear(true, 20000);
  for (const bool isPaused : {false, true, false, true, false})
    hear(isPaused, 100);  // in the middle of the fade
  hear(false, 4096);
  for (size_t i = 1; i < heard.size(); ++i) ASSERT_NEAR(heard[i].left, heard[i - 1].left, 0.01f) << i;

  hear(false, kLength);
  EXPECT_NEAR(std::ranges::count_if(heard, [](const AudioFrame& frame) { return frame.left > 0; }), kLength,
              5);
}

TEST(MixerTest, ASoundStoppedDuringAPauseStaysSilent) {
  Mixer mixer;
  AudioChannel channel;
  mixer.Play(channel, Steady(0.5f, 90000), true, 1);
  std::vector<AudioFrame> out(1024);
  mixer.Mix(out);
  mixer.Pause(true);
  mixer.Mix(out);
  mixer.Pause(false);
  mixer.Stop(channel);
  mixer.Mix(out);
  for (const AudioFrame& frame : out) ASSERT_EQ(frame.left, 0);
}

TEST(MixerTest, TheEchoOfALoopIsHeardInItsNextRound) {
  Mixer mixer;
  AudioChannel channel;
  mixer.Play(channel, Steady(0.1f, 1500, 1000.0 / kSampleRate), true, 1);
  std::vector<AudioFrame> out(5000);
  mixer.Mix(out);
  EXPECT_NEAR(out[900].left, 0.1f, 0.001f);
  EXPECT_NEAR(out[1200].left, 0.2f, 0.001f);  // the second loop and the first one's echo
  EXPECT_NEAR(out[1800].left, 0.1f, 0.001f);
  EXPECT_NEAR(out[4200].left, 0.2f, 0.001f);
}

TEST(MixerTest, StoppingSilencesOneChannelOnly) {
  Mixer mixer;
  AudioChannel first, second;
  mixer.Play(first, Steady(0.2f, 90000), false, 1);
  mixer.PlayOneShot(second, Steady(0.1f, 90000), 1);
  mixer.Stop(first);
  std::vector<AudioFrame> out(kSampleRate);
  mixer.Mix(out);
  EXPECT_NEAR(out.back().left, 0.1f, 0.001f);
}

}  // namespace
