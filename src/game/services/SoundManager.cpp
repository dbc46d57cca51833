#include "game/services/SoundManager.h"

#include "engine/sound/AudioOutput.h"
#include "game/core/CamShake.h"
#include "game/core/GameManager.h"
#include "game/ui/ShowSwitch.h"
#include "game/ui/UIManager.h"

namespace drask {

using engine::Routine;
using engine::Routines;
using engine::Seconds;
using engine::Show;

void SoundManager::OnStart() {
  ReRenderIcon();
  ReRenderIcon_BGM();
  PlayArrangeBGM();
}

void SoundManager::OnPause(bool paused) {
  isPutAway = paused;
  HoldOutput();
}

void SoundManager::HoldOutput() const {
  if (engine::AudioOutput* device = engine::AudioOutput::Device()) device->Pause(isPutAway || !isSoundOn);
}

void SoundManager::SoundToggle() {
  GameManager::Instance()->isSoundOn = isSoundOn ? 0 : 1;
  ReRenderIcon();
}

void SoundManager::BGMToggle() {
  GameManager::Instance()->isBGMOn = isBGMOn ? 0 : 1;
  ReRenderIcon_BGM();
}

void SoundManager::ReRenderIcon() {
  const GameManager* game = GameManager::Instance();
  const UIManager* ui = UIManager::Instance();
  isSoundOn = game->isSoundOn != 0;
  ShowSwitch(ui->SoundOnOff, ui->SoundOnOffText, isSoundOn);
  ShowSwitch(ui->AutoSaveOnOff, ui->AutoSaveOnOffText, game->autoCloudSave == 1);
  HoldOutput();
  if (isSoundOn) StopEffects();
}

void SoundManager::ReRenderIcon_BGM() {
  const GameManager* game = GameManager::Instance();
  isBGMOn = game->isBGMOn != 0;
  const UIManager* ui = UIManager::Instance();
  ShowSwitch(ui->BGMOnOff, ui->BGMOnOffText, isBGMOn);
  if (!isBGMOn) return StopBGM();
  if (!game->isGaming && !MainBGMSource.IsPlaying()) PlayMainBGM();
}

void SoundManager::InitOptionPanel() {
  ReRenderIcon();
  ReRenderIcon_BGM();
  CamShake::Instance()->ReRenderIcon_Shake();

  const UIManager* ui = UIManager::Instance();
  const GameManager* game = GameManager::Instance();
  const bool isCastle = game->isCastleMode, isTown = !isCastle && game->isTownMode;
  Show(ui->LoadButton, isCastle);
  Show(ui->LoadButton2, isCastle);
  Show(ui->RestoreTip2, isCastle);
  Show(ui->SaveButton, isCastle);
  Show(ui->RestoreTip, !isCastle);
  Show(ui->WaveQuitBtn, !isCastle && !isTown);
}

void SoundManager::PlayMainBGM() {
  if (GameManager::Instance()->isTownMode) PlayTownBGM();
  else PlayArrangeBGM();
}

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
