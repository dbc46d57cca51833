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
      static_cast<Loudspeakers*>(self)->mixer_.Mix(out);
    };
    device_ = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (device_ != 0) SDL_PauseAudioDevice(device_, 0);
    return device_ != 0;
  }

  ~Loudspeakers() override {
    if (device_ != 0) SDL_CloseAudioDevice(device_);
    if (SDL_WasInit(SDL_INIT_AUDIO)) SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }

  void Play(const AudioChannel& channel, const Score& score, bool isLooping, float volume) override {
    auto recording = studio_.Record(score);
    const Turn turn(device_);
    mixer_.Play(channel, std::move(recording), isLooping, volume);
  }
  void PlayOneShot(const AudioChannel& channel, const Score& score, float volume) override {
    auto recording = studio_.Record(score);
    const Turn turn(device_);
    mixer_.PlayOneShot(channel, std::move(recording), volume);
  }
  void Stop(const AudioChannel& channel) override {
    const Turn turn(device_);
    mixer_.Stop(channel);
  }
  void Pause(bool isPaused) override {
    const Turn turn(device_);
    mixer_.Pause(isPaused);
  }

 private:
  // The device asks for samples from a thread of its own.
  struct Turn {
    explicit Turn(SDL_AudioDeviceID device) : device(device) { SDL_LockAudioDevice(device); }
    ~Turn() { SDL_UnlockAudioDevice(device); }
    SDL_AudioDeviceID device;
  };

  Studio studio_;
  Mixer mixer_;
  SDL_AudioDeviceID device_ = 0;
};

}  // namespace

std::unique_ptr<AudioOutput> OpenLoudspeakers() {
  auto loudspeakers = std::make_unique<Loudspeakers>();
  if (loudspeakers->Open()) return loudspeakers;
  fmt::print(stderr, "No sound device ({}): the game plays in silence.\n", SDL_GetError());
  return nullptr;
}

}  // namespace engine
