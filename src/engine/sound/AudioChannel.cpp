#include "engine/sound/AudioChannel.h"

#include <limits>

#include "engine/object/World.h"
#include "engine/sound/AudioOutput.h"

namespace engine {
namespace {

double Now() { return World::Current().clock.realNow; }
float ClampVolume(float volume) { return std::clamp(volume, 0.0f, 1.0f); }

}  // namespace

void AudioChannel::Play() {
  const SoundDefinition* score = clip.FindDefinition();
  startedSounds += score != nullptr;
  clipEnd_ = !score ? 0 : loop ? std::numeric_limits<double>::infinity() : Now() + score->secondsUntilSilence;
  AudioOutput* device = AudioOutput::Device();
  if (!device) return;
  if (score) device->Play(*this, *score, loop, ClampVolume(volume));
  else device->Stop(*this);
}

void AudioChannel::PlayOneShot(const AudioClip& oneShot, float oneShotVolume) {
  const SoundDefinition* score = oneShot.FindDefinition();
  if (!score) return;
  ++startedSounds;
  oneShotEnd_ = std::max(oneShotEnd_, Now() + score->secondsUntilSilence);
  if (AudioOutput* device = AudioOutput::Device())
    device->PlayOneShot(*this, *score, ClampVolume(volume) * oneShotVolume);
}

void AudioChannel::Stop() {
  clipEnd_ = oneShotEnd_ = 0;
  if (AudioOutput* device = AudioOutput::Device()) device->Stop(*this);
}

bool AudioChannel::IsPlaying() const {
  return std::max(clipEnd_, oneShotEnd_) > 0 && Now() < std::max(clipEnd_, oneShotEnd_);
}

}  // namespace engine
