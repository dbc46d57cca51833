#include "engine/audio/Loudspeakers.h"

#include <SDL.h>

#include <future>

#include "engine/app/QuietErrors.h"
#include "engine/audio/Mixer.h"
#include "engine/storage/Log.h"

namespace engine {
namespace {

// How long the game waits for a sound server, which may hang and never answer.
constexpr std::chrono::seconds kTimeout{1};
// How long the device stays open after ~Loudspeakers has paused the mixer. The mixer fades the sound out in
// this time: an abrupt stop would click.
constexpr std::chrono::milliseconds kFadeTime{50};

// The sound device with its mixer. Loudspeakers shares it with the thread that keeps it open: if the sound
// server hangs, that thread still needs it after the Loudspeakers are destroyed.
class SoundDevice {
 public:
  // Runs on a thread of its own: opens the device, and opens it again after the sound server has restarted.
  void KeepOpen(std::stop_token stop) {
    constexpr std::chrono::seconds kCheckInterval{1};
    std::mutex localMutex;  // only because `wakeUp` needs one
    std::unique_lock lock(localMutex);
    std::condition_variable_any wakeUp;
    problem.set_value(Open() ? "" : SDL_GetError());
    while (!wakeUp.wait_for(lock, stop, kCheckInterval, [&] { return stop.stop_requested(); })) {
      if (SDL_GetAudioDeviceStatus(id_) != SDL_AUDIO_STOPPED) continue;
      const QuietErrors quiet;
      Close(), Open();
    }
    if (IsOpen()) std::this_thread::sleep_for(kFadeTime);
    Close();
    closed.set_value();
  }
  bool IsOpen() const { return id_ != 0; }

  std::promise<std::string> problem;  // why the first try failed; empty if the device is open
  std::promise<void> closed;
  Mixer mixer;
  std::mutex mutex;  // guards the mixer: the device takes samples on yet another thread

 private:
  bool Open() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
    SDL_AudioSpec spec{};
    spec.freq = kSampleRate;
    spec.format = AUDIO_F32SYS;
    spec.channels = 2;
    spec.samples = 1024;
    spec.userdata = this;
    spec.callback = [](void* self, Uint8* bytes, int size) {
      const std::span frames(reinterpret_cast<AudioFrame*>(bytes), size / sizeof(AudioFrame));
      auto* soundDevice = static_cast<SoundDevice*>(self);
      const std::lock_guard lock(soundDevice->mutex);
      soundDevice->mixer.Mix(frames);
    };
    id_ = SDL_OpenAudioDevice(nullptr, 0, &spec, nullptr, 0);
    if (id_ == 0) return false;
    SDL_SetHint(SDL_HINT_AUDIODRIVER, SDL_GetCurrentAudioDriver());  // later tries take the same driver
    SDL_PauseAudioDevice(id_, 0);
    return true;
  }
  void Close() {
    if (const SDL_AudioDeviceID closedId = id_.exchange(0)) SDL_CloseAudioDevice(closedId);
    if (SDL_WasInit(SDL_INIT_AUDIO)) SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }

  std::atomic<SDL_AudioDeviceID> id_ = 0;
};

class Loudspeakers : public AudioOutput {
 public:
  ~Loudspeakers() override {
    Loudspeakers::Pause(true);
    thread_.request_stop();
    if (soundDevice_->closed.get_future().wait_for(kTimeout) != std::future_status::ready) thread_.detach();
  }

  // Why no device could be opened; empty if one is open, or is still being opened after kTimeout.
  std::string Problem() {
    std::future<std::string> problem = soundDevice_->problem.get_future();
    return problem.wait_for(kTimeout) == std::future_status::ready ? problem.get() : "";
  }

  void Play(const AudioChannel& channel, const SoundDefinition& definition, bool isLooping,
            float volume) override {
    auto sound = synthThread_.Synthesize(definition);
    const std::lock_guard lock(soundDevice_->mutex);
    soundDevice_->mixer.Play(channel, std::move(sound), isLooping, volume);
  }
  void PlayOneShot(const AudioChannel& channel, const SoundDefinition& definition, float volume) override {
    if (!soundDevice_->IsOpen()) return;  // one-shots are dropped; a channel's own sound waits for a device
    auto sound = synthThread_.Synthesize(definition);
    const std::lock_guard lock(soundDevice_->mutex);
    soundDevice_->mixer.PlayOneShot(channel, std::move(sound), volume);
  }
  void Stop(const AudioChannel& channel) override {
    const std::lock_guard lock(soundDevice_->mutex);
    soundDevice_->mixer.Stop(channel);
  }
  void Pause(bool isPaused) override {
    const std::lock_guard lock(soundDevice_->mutex);
    soundDevice_->mixer.Pause(isPaused);
  }

 private:
  SynthThread synthThread_;
  std::shared_ptr<SoundDevice> soundDevice_ = std::make_shared<SoundDevice>();
  std::jthread thread_{[soundDevice = soundDevice_](std::stop_token stop) { soundDevice->KeepOpen(stop); }};
};

}  // namespace

std::unique_ptr<AudioOutput> OpenLoudspeakers() {
  std::optional<QuietErrors> quiet(std::in_place);
  auto loudspeakers = std::make_unique<Loudspeakers>();
  const std::string problem = loudspeakers->Problem();
  quiet.reset();
  if (problem.empty()) return loudspeakers;
  Log("No sound device ({}): the game plays in silence.", problem);
  return nullptr;
}

}  // namespace engine
