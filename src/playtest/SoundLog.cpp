#include "SoundLog.h"

#include <limits>

namespace drask {

using namespace engine;

void SoundLog::Play(const AudioChannel& channel, const Score& score, bool isLooping, float volume) {
  Sounding& at = Of(channel);
  at.name = score.name;
  at.end = isLooping ? std::numeric_limits<double>::infinity() : world_.clock.realNow + score.total;
  Tell(at, fmt::format("{} {} at {:.2f}", score.name, isLooping ? "loops" : "plays", volume));
}

void SoundLog::PlayOneShot(const AudioChannel& channel, const Score& score, float volume) {
  Sounding& at = Of(channel);
  Tell(at, fmt::format("{} once at {:.2f}", score.name, volume));
  const double end = world_.clock.realNow + score.total;
  if (at.name.empty() || end > at.end) at.name = score.name, at.end = end;
}

void SoundLog::Stop(const AudioChannel& channel) {
  Sounding& at = Of(channel);
  if (!at.name.empty() && world_.clock.realNow < at.end) Tell(at, at.name + " stops");
  at.name.clear();
}

void SoundLog::Pause(bool isPaused) {
  fmt::print("{:8.2f}  {}\n", world_.clock.realNow, isPaused ? "all held" : "all go on");
}

SoundLog::Sounding& SoundLog::Of(const AudioChannel& channel) {
  Sounding& at = channels_[&channel];
  if (at.number == 0) at.number = static_cast<int>(channels_.size());
  return at;
}

void SoundLog::Tell(const Sounding& channel, std::string_view what) const {
  fmt::print("{:8.2f}  {:3}  {}\n", world_.clock.realNow, channel.number, what);
}

}  // namespace drask
