#include "engine/audio/Loudspeakers.h"

#include <SDL.h>

#include "engine/app/QuietErrors.h"
#include "engine/audio/Mixer.h"

namespace engine {
namespace {

class Loudspeakers : public AudioOutput {
 public:
  bool Open() {
    const QuietErrors quiet;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
    SDL_AudioSpec wanted{};
    wanted.freq = kSampleRate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 1024;
    wanted.userdata = this;
    wanted.callback = [](void* self, Uint8* bytes, int size) {
      const std::span out(reinterpret_cast<Frame*>(bytes), size / sizeof(Frame));
      auto* loudspeakers = static_cast<Loudspeakers*>(self);
      const std::lock_guard turn(loudspeakers->turn_);
      loudspeakers->mixer_.Mix(out);
    };
    device_ = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (device_ != 0) SDL_PauseAudioDevice(device_, 0);
    return device_ != 0;
  }

  // From now on, whatever ends the device.
  void StayOpen() {
    SDL_SetHint(SDL_HINT_AUDIODRIVER, SDL_GetCurrentAudioDriver());  // never past a server that still starts
    keeper_ = std::jthread([this](std::stop_token stop) { KeepOpen(stop); });
  }

  ~Loudspeakers() override {
    keeper_ = {};
    Close();
  }

  void Play(const AudioChannel& channel, const Score& score, bool isLooping, float volume) override {
    auto recording = studio_.Record(score);
    const std::lock_guard turn(turn_);
    mixer_.Play(channel, std::move(recording), isLooping, volume);
  }
  void PlayOneShot(const AudioChannel& channel, const Score& score, float volume) override {
    if (device_ == 0) return;  // music waits for the next one; a late sword would only startle
    auto recording = studio_.Record(score);
    const std::lock_guard turn(turn_);
    mixer_.PlayOneShot(channel, std::move(recording), volume);
  }
  void Stop(const AudioChannel& channel) override {
    const std::lock_guard turn(turn_);
    mixer_.Stop(channel);
  }
  void Pause(bool isPaused) override {
    const std::lock_guard turn(turn_);
    mixer_.Pause(isPaused);
  }

 private:
  void Close() {
    if (const SDL_AudioDeviceID ended = device_.exchange(0)) SDL_CloseAudioDevice(ended);
    if (SDL_WasInit(SDL_INIT_AUDIO)) SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }

  // A sound server that starts anew ends the device. To open the next one may take longer than a frame.
  void KeepOpen(std::stop_token stop) {
    constexpr std::chrono::seconds kPause{1};
    std::mutex alone;
    std::unique_lock lock(alone);
    std::condition_variable_any end;
    while (!end.wait_for(lock, stop, kPause, [&] { return stop.stop_requested(); }))
      if (SDL_GetAudioDeviceStatus(device_) == SDL_AUDIO_STOPPED) Close(), Open();
  }

  Studio studio_;
  Mixer mixer_;
  std::mutex turn_;  // the device asks for samples from a thread of its own
  std::atomic<SDL_AudioDeviceID> device_ = 0;
  std::jthread keeper_;
};

}  // namespace

std::unique_ptr<AudioOutput> OpenLoudspeakers() {
  auto loudspeakers = std::make_unique<Loudspeakers>();
  if (loudspeakers->Open()) {
    loudspeakers->StayOpen();
    return loudspeakers;
  }
  fmt::print(stderr, "No sound device ({}): the game plays in silence.\n", SDL_GetError());
  return nullptr;
}

}  // namespace engine
