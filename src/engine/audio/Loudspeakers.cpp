#include "engine/audio/Loudspeakers.h"

#include <SDL.h>

#include <future>

#include "engine/app/QuietErrors.h"
#include "engine/audio/Mixer.h"
#include "engine/storage/Log.h"

namespace engine {
namespace {

// Nobody waits longer for a sound server. One that hangs never answers.
constexpr std::chrono::seconds kPatience{1};
constexpr std::chrono::milliseconds kFading{50};  // some buffers: at the end, a sound cut at once would click

// What plays into the sound device. A server that hangs holds on to it, and to the thread that keeps the
// device open, even when the game has ended.
class Line {
 public:
  // From a thread of its own: opens it, and the next one when a sound server that starts anew has ended it.
  void KeepOpen(std::stop_token stop) {
    constexpr std::chrono::seconds kPause{1};
    std::mutex alone;
    std::unique_lock lock(alone);
    std::condition_variable_any end;
    problem.set_value(Open() ? "" : SDL_GetError());
    while (!end.wait_for(lock, stop, kPause, [&] { return stop.stop_requested(); })) {
      if (SDL_GetAudioDeviceStatus(id_) != SDL_AUDIO_STOPPED) continue;
      const QuietErrors quiet;
      Close(), Open();
    }
    if (IsOpen()) std::this_thread::sleep_for(kFading);
    Close();
    closed.set_value();
  }
  bool IsOpen() const { return id_ != 0; }

  std::promise<std::string> problem;  // of the first try; empty where a device is open
  std::promise<void> closed;
  Mixer mixer;
  std::mutex turn;  // the device asks for samples from yet another thread

 private:
  bool Open() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
    SDL_AudioSpec wanted{};
    wanted.freq = kSampleRate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 1024;
    wanted.userdata = this;
    wanted.callback = [](void* self, Uint8* bytes, int size) {
      const std::span out(reinterpret_cast<Frame*>(bytes), size / sizeof(Frame));
      auto* line = static_cast<Line*>(self);
      const std::lock_guard lock(line->turn);
      line->mixer.Mix(out);
    };
    id_ = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (id_ == 0) return false;
    SDL_SetHint(SDL_HINT_AUDIODRIVER, SDL_GetCurrentAudioDriver());  // never past a server that still starts
    SDL_PauseAudioDevice(id_, 0);
    return true;
  }
  void Close() {
    if (const SDL_AudioDeviceID ended = id_.exchange(0)) SDL_CloseAudioDevice(ended);
    if (SDL_WasInit(SDL_INIT_AUDIO)) SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }

  std::atomic<SDL_AudioDeviceID> id_ = 0;
};

class Loudspeakers : public AudioOutput {
 public:
  ~Loudspeakers() override {
    Loudspeakers::Pause(true);
    keeper_.request_stop();
    if (line_->closed.get_future().wait_for(kPatience) != std::future_status::ready) keeper_.detach();
  }

  // Why there is no device. One that takes its time is none: it is heard later.
  std::string Problem() {
    std::future<std::string> problem = line_->problem.get_future();
    return problem.wait_for(kPatience) == std::future_status::ready ? problem.get() : "";
  }

  void Play(const AudioChannel& channel, const Score& score, bool isLooping, float volume) override {
    auto recording = studio_.Record(score);
    const std::lock_guard lock(line_->turn);
    line_->mixer.Play(channel, std::move(recording), isLooping, volume);
  }
  void PlayOneShot(const AudioChannel& channel, const Score& score, float volume) override {
    if (!line_->IsOpen()) return;  // dropped without a device; only music waits for the next one
    auto recording = studio_.Record(score);
    const std::lock_guard lock(line_->turn);
    line_->mixer.PlayOneShot(channel, std::move(recording), volume);
  }
  void Stop(const AudioChannel& channel) override {
    const std::lock_guard lock(line_->turn);
    line_->mixer.Stop(channel);
  }
  void Pause(bool isPaused) override {
    const std::lock_guard lock(line_->turn);
    line_->mixer.Pause(isPaused);
  }

 private:
  Studio studio_;
  std::shared_ptr<Line> line_ = std::make_shared<Line>();
  std::jthread keeper_{[line = line_](std::stop_token stop) { line->KeepOpen(stop); }};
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
