// Every sound of the play scene: the effects by name, each view's music, the town's birds, the archers'
// volleys, and the player's switches for sound and music.
#pragma once

#include "engine/object/World.h"
#include "game/sound/SoundEffects.h"

namespace drask {

class SoundManager : public SoundEffects {
 public:
  static SoundManager* Instance() { return engine::World::Single<SoundManager>("Sound Manager"); }

  // ---- The player's switches: copies of GameManager's, kept while the program runs, also across scenes
  static inline bool isSoundOn = true;
  static inline bool isBGMOn = true;
  void SoundToggle();
  void BGMToggle();
  void ReRenderIcon();      // takes over the sound switch; switched on, everything that sounds is cut
  void ReRenderIcon_BGM();  // takes over the music switch; outside a battle the place's music begins anew

  // ---- Music: the views' loops, and pieces that play once. Each ends the one before
  void PlayArrangeBGM() { Music(ArrangeBGM, true, 0.5f); }
  void PlayTownBGM() { Music(TownBGM, true, 0.7f); }
  void PlayMainBGM();  // the view's
  void SPlayGameOverBGM() { Music(GameOver, false, 1); }
  void StopBGM();
  void RaidBGMSound() { MusicOnce(RaidBGM); }
  void DgBGMSound(int i);
  void TriumphSound() { OneShot(MainBGMSource, Triumph, 0.6f); }  // victory is heard with the music off too

  // ---- Birds over the town
  void Sbirds();
  void SbirdsStop() { engine::Routines::Kill(birdsSoundCor); }

  // ---- Many archers: one volley is heard for about a dozen shots
  void SPlayArrow() { arrowSoundCor = Start(Volley()); }
  void StopArrowSound() { engine::Routines::Kill(arrowSoundCor); }

  // ---- Delayed, by the game's clock
  void PlayShotDelay(const Clip& a, float delay);
  void SBoxOpen(float d);
  void PanelSound(const Clip& a, float Volume);

  void OnCreate() override;
  void OnStart() override;
  void OnPause(bool paused) override;  // nobody listens to a game that is put away

 private:
  void HoldOutput() const;
  void Music(const Clip& piece, bool isLooping, float volume);
  void MusicOnce(const Clip& piece);
  engine::Routine SingBirds();
  engine::Routine Volley();

  Clip landsMusic;  // of the land that the army is in, until a victory or the way home ends it
  bool isPutAway = false;
  int arrowCount = 0;
  engine::RoutineHandle arrowSoundCor, birdsSoundCor;
};

inline SoundManager& Sound() { return *SoundManager::Instance(); }  // missing while the game ends

}  // namespace drask
