#include "SoundRecorder.h"

#include <fstream>

#include "EvenPlayer.h"
#include "Frame.h"
#include "SkillSteps.h"
#include "content/scenes/Scenes.h"
#include "engine/audio/Mixer.h"
#include "engine/sound/AudioChannel.h"
#include "engine/sound/AudioOutput.h"
#include "engine/storage/AssetPath.h"
#include "engine/ui/Button.h"
#include "game/core/Options.h"
#include "game/ui/Hud.h"

namespace drask {

using namespace engine;

namespace {

constexpr size_t kSamplesPerAdvance = kSampleRate / 30;
// A sound longer than kMaxEffectSeconds is music, which loops. kThirdLoopSeconds: how much of a loop is
// written a third time.
constexpr float kBattleSeconds = 60, kThirdLoopSeconds = 1, kMaxEffectSeconds = 12;

void WriteWave(const std::filesystem::path& file, std::span<const AudioFrame> sound) {
  std::ofstream stream(file, std::ios::binary);
  const auto writeNumber = [&](uint32_t value, int bytes) {
    stream.write(reinterpret_cast<const char*>(&value), bytes);
  };
  constexpr uint32_t kSampleBytes = 4;  // two channels of 16 bits
  const auto size = static_cast<uint32_t>(sound.size() * kSampleBytes);
  stream << "RIFF", writeNumber(36 + size, 4), stream << "WAVEfmt ";
  writeNumber(16, 4), writeNumber(1, 2), writeNumber(2, 2), writeNumber(kSampleRate, 4),
      writeNumber(kSampleRate * kSampleBytes, 4);
  writeNumber(kSampleBytes, 2), writeNumber(16, 2), stream << "data", writeNumber(size, 4);
  for (const AudioFrame& frame : sound)
    for (const float sample : {frame.left, frame.right})
      writeNumber(static_cast<uint32_t>(std::lround(std::clamp(sample, -1.0f, 1.0f) * 32767)), 2);
}

std::shared_ptr<const SynthSound> Record(const SoundDefinition& definition) {
  auto recording = std::make_shared<SynthSound>(definition);
  std::vector<AudioFrame> sound(recording->Size());
  Synth(definition).Render(sound);
  recording->Append(sound);
  return recording;
}

// An audio output that doesn't follow the clock: it mixes as many samples as Run asks for.
class SoundRecorder : public AudioOutput {
 public:
  void Play(const AudioChannel& channel, const SoundDefinition& definition, bool isLooping,
            float volume) override {
    mixer_.Play(channel, CountAndGetRecording(definition, volume), isLooping, volume);
  }
  void PlayOneShot(const AudioChannel& channel, const SoundDefinition& definition, float volume) override {
    mixer_.PlayOneShot(channel, CountAndGetRecording(definition, volume), volume);
  }
  void Stop(const AudioChannel& channel) override { mixer_.Stop(channel); }
  void Pause(bool isPaused) override { mixer_.Pause(isPaused); }

  void Run(size_t samples) {
    sound_.resize(sound_.size() + samples);
    mixer_.Mix(std::span(sound_).last(samples));
  }
  void Clear() { sound_.clear(), played_.clear(); }
  std::span<const AudioFrame> Sound() const { return sound_; }
  void PrintCounts() const {
    for (const auto& [name, plays] : played_)
      fmt::print("{:5} x {:24} at {:.2f}\n", plays.count, name, plays.loudest);
  }

 private:
  struct PlayCount {
    int count = 0;
    float loudest = 0;
  };
  std::shared_ptr<const SynthSound> CountAndGetRecording(const SoundDefinition& definition, float volume) {
    PlayCount& plays = played_[definition.name];
    ++plays.count;
    plays.loudest = std::max(plays.loudest, volume);
    auto& recording = recordings_[&definition];
    if (!recording) recording = Record(definition);
    return recording;
  }

  Mixer mixer_;
  std::map<const SoundDefinition*, std::shared_ptr<const SynthSound>> recordings_;
  std::map<std::string, PlayCount> played_;
  std::vector<AudioFrame> sound_;
};

// Writes a sound to a file. False if it's louder than a file can store.
bool WriteSoundFile(const std::filesystem::path& folder, const SoundDefinition& definition) {
  std::vector<AudioFrame> sound(static_cast<size_t>(definition.secondsUntilSilence * kSampleRate));
  Synth(definition).Render(sound);
  float peak = 0;
  for (const AudioFrame& frame : sound) peak = std::max({peak, std::abs(frame.left), std::abs(frame.right)});
  if (peak > 1) fmt::print("{} clips: its peak is {:.2f}\n", definition.name, peak);

  constexpr std::string_view kShortLoops[] = {"Walk", "Portal", "WheelWind", "Electric", "PowerUp2"};
  const bool isLoop = definition.secondsUntilSilence > kMaxEffectSeconds ||
                      std::ranges::count(kShortLoops, definition.name) > 0;
  if (isLoop) {  // it is written twice, and then its first kThirdLoopSeconds once more
    const AudioChannel channel;
    Mixer mixer;
    const auto recording = Record(definition);
    mixer.Play(channel, recording, true, 1);
    sound.resize(2 * recording->LoopSize() + size_t{kSampleRate} * kThirdLoopSeconds);
    mixer.Mix(sound);
  }
  WriteWave(folder / (definition.name + ".wav"), sound);
  return peak <= 1;
}

}  // namespace

int RecordSounds(const std::filesystem::path& folder, int day) {
  std::filesystem::create_directories(folder);
  bool noneTooLoud = true;
  for (const auto& [name, definition] : LoadSoundDefinitions(AssetPath("sounds")))
    noneTooLoud &= WriteSoundFile(folder, definition);

  auto device = std::make_unique<SoundRecorder>();
  SoundRecorder& recorder = *device;
  AudioOutput::SetDevice(std::move(device));
  {
    World world;
    OpenGame(world);
    world.LoadScene(kPlayScene);
    const auto advance = [&](float seconds) {
      for (float elapsed = 0; elapsed < seconds; elapsed += kFrame)
        world.Advance(kFrame), recorder.Run(kSamplesPerAdvance);
    };
    advance(4);
    if (day > 1) ArriveAtDay(day);
    PlaceHeroes("43,50,49,21,0,1,2,3");
    Options::Instance().isAutoSkillOn = 1;
    advance(4);
    recorder.Clear();
    Hud::Instance().WaveStartBtn->Click();
    advance(kBattleSeconds);
    WriteWave(folder / fmt::format("battle-of-day-{}.wav", day), recorder.Sound());
    recorder.PrintCounts();
  }
  AudioOutput::SetDevice(nullptr);
  return noneTooLoud ? 0 : 1;
}

}  // namespace drask
