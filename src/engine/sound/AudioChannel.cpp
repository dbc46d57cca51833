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
  const SoundDefinition* sound = clip.FindDefinition();
  startedSounds += sound != nullptr;
  clipEnd_ = !sound ? 0 : loop ? std::numeric_limits<double>::infinity() : Now() + sound->secondsUntilSilence;
  AudioOutput* device = AudioOutput::Device();
  if (!device) return;
  if (sound) device->Play(*this, *sound, loop, ClampVolume(volume));
  else device->Stop(*this);
}

void AudioChannel::PlayOneShot(const AudioClip& oneShot, float oneShotVolume) {
  const SoundDefinition* sound = oneShot.FindDefinition();
  if (!sound) return;
  ++startedSounds;
  oneShotEnd_ = std::max(oneShotEnd_, Now() + sound->secondsUntilSilence);
  if (AudioOutput* device = AudioOutput::Device())
    device->PlayOneShot(*this, *sound, ClampVolume(volume) * oneShotVolume);
}

void AudioChannel::Stop() {
  clipEnd_ = oneShotEnd_ = 0;
  if (AudioOutput* device = AudioOutput::Device()) device->Stop(*this);
}

bool AudioChannel::IsPlaying() const {
  return std::max(clipEnd_, oneShotEnd_) > 0 && Now() < std::max(clipEnd_, oneShotEnd_);
}

}  // namespace engine
