#include "SoundLog.h"

#include <limits>

namespace drask {

using namespace engine;

void SoundLog::Play(const AudioChannel& channel, const SoundDefinition& sound, bool isLooping, float volume) {
  ChannelState& state = StateOf(channel);
  state.name = sound.name;
  state.end =
      isLooping ? std::numeric_limits<double>::infinity() : world_.clock.realNow + sound.secondsUntilSilence;
  PrintLine(state, fmt::format("{} {} at {:.2f}", sound.name, isLooping ? "loops" : "plays", volume));
}

void SoundLog::PlayOneShot(const AudioChannel& channel, const SoundDefinition& sound, float volume) {
  ChannelState& state = StateOf(channel);
  PrintLine(state, fmt::format("{} once at {:.2f}", sound.name, volume));
  const double end = world_.clock.realNow + sound.secondsUntilSilence;
  if (state.name.empty() || end > state.end) state.name = sound.name, state.end = end;
}

void SoundLog::Stop(const AudioChannel& channel) {
  ChannelState& state = StateOf(channel);
  if (!state.name.empty() && world_.clock.realNow < state.end) PrintLine(state, state.name + " stops");
  state.name.clear();
}

void SoundLog::Pause(bool isPaused) {
  fmt::print("{:8.2f}  {}\n", world_.clock.realNow, isPaused ? "all held" : "all go on");
}

SoundLog::ChannelState& SoundLog::StateOf(const AudioChannel& channel) {
  ChannelState& state = channels_[&channel];
  if (state.number == 0) state.number = static_cast<int>(channels_.size());
  return state;
}

void SoundLog::PrintLine(const ChannelState& channel, std::string_view text) const {
  fmt::print("{:8.2f}  {:3}  {}\n", world_.clock.realNow, channel.number, text);
}

}  // namespace drask
