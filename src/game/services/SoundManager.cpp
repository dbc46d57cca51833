#include "game/services/SoundManager.h"

#include "engine/sound/AudioOutput.h"
#include "game/core/GameManager.h"

namespace drask {

using engine::Routine;
using engine::Routines;
using engine::Seconds;

void SoundManager::Music(const Clip& piece, bool isLooping, float volume) {
  if (isBGMOn) SetClip(MainBGMSource, piece, isLooping, volume);
}

void SoundManager::MusicOnce(const Clip& piece) {
  if (isBGMOn) OneShot(MainBGMSource, piece, 0.6f);
}

void SoundManager::DgBGMSound(int i) {
  if (i >= 0 && i < static_cast<int>(DgBGM.size())) MusicOnce(DgBGM[i]);
}

void SoundManager::Sbirds() {
  SbirdsStop();
  birdsSoundCor = Start(SingBirds());
}

Routine SoundManager::SingBirds() {
  for (co_await Seconds(2);; co_await Seconds(15)) OneShot(efxSource2, Birds, 0.3f);
}

Routine SoundManager::Volley() {
  if (arrowCount > 10) {
    arrowCount = 0;
    OneShot(efxSource2, Arrows, 0.1f);
    co_return;
  }
  co_await Seconds(0.4f);
  ++arrowCount;
}

void SoundManager::ReRenderIcon() {
  isSoundOn = GameManager::Instance()->isSoundOn == 1;
  if (engine::AudioOutput* device = engine::AudioOutput::Device()) device->Pause(!isSoundOn);
  if (!isSoundOn) return;
  for (Channel* channel : {&MainBGMSource, &efxSource2, &efxSource3, &efxSource4, &efxSource5, &efxSource6,
                           &efxSource7, &efxSource8, &efxSource9, &efxSource10, &efxSource11})
    channel->Stop();
}

void SoundManager::ReRenderIcon_BGM() {
  const GameManager* game = GameManager::Instance();
  isBGMOn = game->isBGMOn == 1;
  if (!isBGMOn) return StopBGM();
  if (game->isGaming) return;
  game->isTownMode ? PlayTownBGM() : PlayArrangeBGM();
}

void SoundManager::SoundToggle() {
  GameManager::Instance()->isSoundOn = isSoundOn ? 0 : 1;
  ReRenderIcon();
}

void SoundManager::BGMToggle() {
  GameManager::Instance()->isBGMOn = isBGMOn ? 0 : 1;
  ReRenderIcon_BGM();
}

void SoundManager::PlayShotDelay(const Clip& a, float delay) {
  After(delay, [this, a] { OneShot(efxSource11, a); });
}

void SoundManager::SBoxOpen(float d) {
  After(d, [this] { OneShot(efxSource2, BoxOpen); });
}

void SoundManager::PanelSound(const Clip& a, float Volume) {
  After(0.5f, [this, a, Volume] { OneShot(efxSource5, a, Volume); });
}

}  // namespace drask
