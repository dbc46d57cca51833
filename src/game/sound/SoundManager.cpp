#include "game/sound/SoundManager.h"

#include "engine/sound/AudioOutput.h"
#include "engine/ui/Interface.h"
#include "game/core/GameFlow.h"
#include "game/core/GameSignals.h"
#include "game/core/Options.h"

namespace drask {

using engine::Routine;
using engine::Seconds;

void SoundManager::OnCreate() {
  GameSignals& signals = GameSignals::Instance();
  signals.currencyEarned.Add(object, [this](Currency currency) {
    if (currency == Currency::Mithril) GetCoinSound();
    else GetGemSound();
  });
  engine::Interface::Instance()->onClickSoundNeeded.Add(object, [this] { SPlayUI(); });
  signals.playerLevelUp.Add(object, [this] { SPlayUserLevelUp(); });
}

void SoundManager::OnStart() {
  isMinimized = object->world.IsWindowMinimized();
  ReRenderIcon();
  ReRenderIcon_BGM();
  PlayArrangeBGM();
}

void SoundManager::OnPause(bool isNowMinimized) {
  isMinimized = isNowMinimized;
  UpdateOutputPause();
}

void SoundManager::UpdateOutputPause() const {
  if (engine::AudioOutput* device = engine::AudioOutput::Device()) device->Pause(isMinimized || !isSoundOn);
}

void SoundManager::SoundToggle() {
  Options::Instance().isSoundOn = isSoundOn ? 0 : 1;
  ReRenderIcon();
}

void SoundManager::BGMToggle() {
  Options::Instance().isBGMOn = isBGMOn ? 0 : 1;
  ReRenderIcon_BGM();
}

void SoundManager::ReRenderIcon() {
  isSoundOn = Options::Instance().isSoundOn != 0;
  UpdateOutputPause();
  // Otherwise effects that were paused when the sound was switched off would go on.
  if (isSoundOn) StopEffects();
}

void SoundManager::ReRenderIcon_BGM() {
  isBGMOn = Options::Instance().isBGMOn != 0;
  if (!isBGMOn) return MainBGMSource.Stop();
  const GameFlow& flow = GameFlow::Instance();
  if (flow.isGaming || MainBGMSource.IsPlaying()) return;
  if (flow.isCastleMode() || flow.isTownMode()) PlayMainBGM();
  else if (fieldMusic) PlayFieldMusic(Clip(fieldMusic));  // a copy, since PlayFieldMusic clears fieldMusic
}

void SoundManager::StopBGM() {
  MainBGMSource.Stop();
  fieldMusic = {};
}

void SoundManager::PlayMainBGM() {
  if (GameFlow::Instance().isTownMode()) PlayTownBGM();
  else PlayArrangeBGM();
}

void SoundManager::PlayMusic(const Clip& piece, bool isLooping, float volume) {
  StopBGM();
  if (isBGMOn) SetClipAndPlay(MainBGMSource, piece, isLooping, volume);
}

void SoundManager::PlayFieldMusic(const Clip& piece) {
  StopBGM();
  fieldMusic = piece;
  if (isBGMOn) OneShot(MainBGMSource, piece, 0.6f);
}

void SoundManager::DgBGMSound(int i) {
  if (i >= 0 && i < static_cast<int>(DgBGM.size())) PlayFieldMusic(DgBGM[i]);
}

void SoundManager::Sbirds() {
  SbirdsStop();
  birdsSoundCor = Start(SingBirds());
}

Routine SoundManager::SingBirds() {
  for (co_await Seconds(2);; co_await Seconds(15)) OneShot(efxSource2, Birds, 0.3f);
}

Routine SoundManager::CountShotOrPlaySound() {
  if (arrowCount > 10) {
    arrowCount = 0;
    OneShot(efxSource2, Arrows, 0.1f);
    co_return;
  }
  co_await Seconds(0.4f);
  ++arrowCount;
}

void SoundManager::PlayShotDelay(const Clip& clip, float delay) {
  After(delay, [this, clip] { OneShot(efxSource11, clip); });
}

void SoundManager::SBoxOpen(float delay) {
  After(delay, [this] { OneShot(efxSource2, BoxOpen); });
}

void SoundManager::PanelSound(const Clip& clip, float volume) {
  After(0.5f, [this, clip, volume] { OneShot(efxSource5, clip, volume); });
}

}  // namespace drask
