#include "game/sound/PlaySound.h"

#include "game/sound/SoundManager.h"

namespace drask {

void PlaySound::OnCreate() {
  object->Get<engine::Animator>()->onEnter.push_back([this](const engine::Tag& entered) {
    if (entered == state) OnStateEnter();
  });
}

void PlaySound::OnStateEnter() {
  const std::pair<const engine::AudioClip&, float> clips[] = {{a, delay},  {b, delayB}, {c, delayC},
                                                              {d, delayD}, {e, delayE}, {f, delayF}};
  for (const auto& [clip, seconds] : clips)
    if (clip) After(seconds, [clip = clip] { SoundManager::Instance()->efxSource11.PlayOneShot(clip); });
  if (Effect) object->world.pool.Spawn(*Effect);
}

}  // namespace drask
