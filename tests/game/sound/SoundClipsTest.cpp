// Renders every sound effect of the game: none may be missing, too quiet, distorted or shrill.
#include "engine/audio/Synth.h"
#include "engine/storage/AssetPath.h"
#include "game/sound/SoundClips.h"

using namespace drask;

namespace {

// SoundClips has only clips as members, side by side in memory.
std::vector<const engine::AudioClip*> AllClips(const SoundClips& clips) {
  static_assert(sizeof(SoundClips) % sizeof(engine::AudioClip) == 0);
  const auto* first = reinterpret_cast<const engine::AudioClip*>(&clips);
  std::vector<const engine::AudioClip*> allClips;
  for (size_t i = 0; i < sizeof(SoundClips) / sizeof(engine::AudioClip); ++i) allClips.push_back(first + i);
  return allClips;
}

struct Measurement {
  float peak = 0;
  double loudness = 0;    // of the loudest tenth of a second, in decibels
  double shrillness = 0;  // fraction of the energy in steep changes, where whistling and hissing lies
};

Measurement Measure(const engine::SoundDefinition& score) {
  std::vector<engine::AudioFrame> sound(static_cast<size_t>(score.secondsUntilSilence * engine::kSampleRate));
  engine::Synth(score).Render(sound);
  Measurement measured;
  constexpr size_t kMoment = engine::kSampleRate / 10;
  double moment = 0, loudest = 1e-9, energy = 1e-9, steep = 0;
  for (size_t i = 1; i < sound.size(); ++i) {
    const float x = sound[i].left, change = x - sound[i - 1].left;
    measured.peak = std::max({measured.peak, std::abs(x), std::abs(sound[i].right)});
    energy += x * x;
    steep += change * change;
    moment += x * x;
    if (i % kMoment == 0 || i + 1 == sound.size())
      loudest = std::max(loudest, std::exchange(moment, 0) / kMoment);
  }
  measured.loudness = 10 * std::log10(loudest);
  measured.shrillness = steep / energy;
  return measured;
}

TEST(SoundClipsTest, NoSoundEffectIsTooQuietDistortedOrShrill) {
  const SoundClips clips;
  const auto allClips = AllClips(clips);
  EXPECT_GT(allClips.size(), 120u);
  for (const engine::AudioClip* clip : allClips) {
    const engine::SoundDefinition* score = clip->FindDefinition();
    if (!score) {
      ADD_FAILURE() << clip->Name() << " has no score";
      continue;
    }
    if (score->secondsUntilSilence > 12) continue;  // music
    const Measurement measured = Measure(*score);
    EXPECT_LT(measured.peak, 1.0f) << clip->Name() << " is distorted";
    EXPECT_GT(measured.loudness, -45) << clip->Name() << " is too quiet";
    EXPECT_LT(measured.shrillness, 0.25) << clip->Name() << " is shrill";
  }
}

}  // namespace
