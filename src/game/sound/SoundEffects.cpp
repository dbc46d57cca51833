#include "game/sound/SoundEffects.h"

#include "engine/object/Object.h"

namespace drask {

using namespace engine;

namespace {

const Tag kSequence{"sounds in sequence"};

}  // namespace

void SoundEffects::PlayIfIdle(Channel& channel, const Clip& sound, float volume) {
  if (!channel.IsPlaying()) channel.PlayOneShot(sound, volume);
}

void SoundEffects::StopThenPlay(Channel& channel, const Clip& sound, float volume) {
  channel.Stop();
  channel.PlayOneShot(sound, volume);
}

void SoundEffects::PlayOnFirstFree(Channel& first, Channel& second, const Clip& sound, float firstVolume,
                                   float secondVolume) {
  if (!first.IsPlaying()) return first.PlayOneShot(sound, firstVolume);
  PlayIfIdle(second, sound, secondVolume);
}

void SoundEffects::SetClipAndPlay(Channel& channel, const Clip& sound, bool isLooping, float volume) {
  channel.clip = sound;
  channel.loop = isLooping;
  channel.volume = volume;
  channel.Play();
}

void SoundEffects::StopEffects() {
  for (Channel* channel : {&efxSource2, &efxSource3, &efxSource4, &efxSource5, &efxSource6, &efxSource7,
                           &efxSource8, &efxSource9, &efxSource10, &efxSource11})
    channel->Stop();
}

void SoundEffects::PlaySequence(void (SoundEffects::*sound)(), std::initializer_list<float> delays) {
  for (const float delay : delays)
    Routines::Run(PlayLater(sound, delay), {.tag = kSequence, .owner = object});
}

Routine SoundEffects::PlayLater(void (SoundEffects::*sound)(), float delay) {
  co_await Seconds(delay);
  (this->*sound)();
}

void SoundEffects::StopSequences() { Routines::Kill(kSequence); }

}  // namespace drask
