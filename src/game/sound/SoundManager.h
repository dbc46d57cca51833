// All sounds of the play scene: effects, each view's music, the town's birds, archers' shots, and the
// player's switches for sound and music.
#pragma once

#include "engine/object/World.h"
#include "game/sound/SoundEffects.h"

namespace drask {

class SoundManager : public SoundEffects {
 public:
  static SoundManager* Instance() { return engine::World::Single<SoundManager>("Sound Manager"); }

  // ---- The player's switches: copies of `Options`, kept while the program runs, also across scenes
  static inline bool isSoundOn = true;
  static inline bool isBGMOn = true;
  void SoundToggle();
  void BGMToggle();
  // Applies the sound option. Off: all sounds pause. On: music goes on, paused effects are stopped.
  void ReRenderIcon();
  void ReRenderIcon_BGM();  // applies the music option; starts music if none plays, except in a fight

  // ---- Music: loops for the views, and pieces that play once. A new piece ends the previous one
  void PlayArrangeBGM() { PlayMusic(ArrangeBGM, true, 0.5f); }
  void PlayTownBGM() { PlayMusic(TownBGM, true, 0.7f); }
  void PlayMainBGM();  // of the current view
  void SPlayGameOverBGM() { PlayMusic(GameOver, false, 1); }
  void StopBGM();
  void RaidBGMSound() { PlayFieldMusic(RaidBGM); }
  void DgBGMSound(int i);
  void TriumphSound() { OneShot(MainBGMSource, Triumph, 0.6f); }  // even if the music is switched off

  // ---- Birds over the town
  void Sbirds();
  void SbirdsStop() { engine::Routines::Kill(birdsSoundCor); }

  // ---- Many archers: one sound for about a dozen shots
  void SPlayArrow() { arrowSoundCor = Start(CountShotOrPlaySound()); }
  void StopArrowSound() { engine::Routines::Kill(arrowSoundCor); }

  // ---- Delayed, by the game's clock; PanelSound by half a second
  void PlayShotDelay(const Clip& clip, float delay);
  void SBoxOpen(float delay);
  void PanelSound(const Clip& clip, float volume);

  void OnCreate() override;
  void OnStart() override;
  void OnPause(bool isNowMinimized) override;  // silent while the window is minimized

 private:
  void UpdateOutputPause() const;
  void PlayMusic(const Clip& piece, bool isLooping, float volume);
  void PlayFieldMusic(const Clip& piece);
  engine::Routine SingBirds();
  engine::Routine CountShotOrPlaySound();

  Clip fieldMusic;  // the battlefield's music; empty after the battle
  bool isMinimized = false;
  int arrowCount = 0;
  engine::RoutineHandle arrowSoundCor, birdsSoundCor;
};

// Not to be called while the game ends: the manager is already gone.
inline SoundManager& Sound() { return *SoundManager::Instance(); }

}  // namespace drask
