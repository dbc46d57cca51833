#include "engine/audio/Recording.h"

namespace engine {
namespace {

constexpr double kLongestEffect = 12;  // seconds
constexpr size_t kStretch = 4096;

size_t Frames(double seconds) { return static_cast<size_t>(std::ceil(seconds * kSampleRate)); }

}  // namespace

Recording::Recording(const Score& score)
    : samples_(Frames(score.total)), loop_(std::clamp<size_t>(Frames(score.length), 1, samples_.size())) {}

void Recording::Write(std::span<const Frame> next) {
  const auto sample = [](float x) { return static_cast<int16_t>(std::clamp(x, -1.0f, 1.0f) * 32767); };
  size_t at = Ready();
  for (const Frame& frame : next) samples_[at++] = {sample(frame.left), sample(frame.right)};
  ready_.store(at, std::memory_order_release);
}

Studio::Studio() : worker_([this](std::stop_token stop) { Work(stop); }) {}
Studio::~Studio() = default;

std::shared_ptr<const Recording> Studio::Record(const Score& score) {
  const bool isEffect = score.total <= kLongestEffect;
  if (isEffect && effects_[&score]) return effects_[&score];
  if (auto playing = music_[&score].lock()) return playing;

  auto recording = std::make_shared<Recording>(score);
  if (isEffect) effects_[&score] = recording;
  else music_[&score] = recording;
  Job job{std::make_unique<Synth>(score), recording};
  {
    const std::lock_guard lock(mutex_);
    // A click must not wait for the end of a song.
    if (isEffect) jobs_.push_front(std::move(job));
    else jobs_.push_back(std::move(job));
  }
  wake_.notify_one();
  return recording;
}

void Studio::Work(std::stop_token stop) {
  std::vector<Frame> stretch(kStretch);
  std::unique_lock lock(mutex_);
  while (wake_.wait(lock, stop, [&] { return !jobs_.empty(); }) && !stop.stop_requested()) {
    Job job = std::move(jobs_.front());
    jobs_.pop_front();
    lock.unlock();
    const bool goesOn = PlayOn(job, stretch);
    lock.lock();
    if (goesOn) jobs_.push_back(std::move(job));
  }
}

// Records the job's next stretch; false at its end, and as soon as nobody listens any more.
bool Studio::PlayOn(Job& job, std::span<Frame> stretch) {
  const auto recording = job.recording.lock();
  if (!recording) return false;
  stretch = stretch.first(std::min(stretch.size(), recording->Size() - recording->Ready()));
  job.synth->Render(stretch);
  recording->Write(stretch);
  return recording->Ready() < recording->Size();
}

}  // namespace engine
