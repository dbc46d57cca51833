// Every sound of the play scene: the effects by name, each view's music, the town's birds, the archers' volleys,
// and the player's switches for sound and music.
#pragma once

#include "engine/object/World.h"
#include "game/services/SoundEffects.h"

namespace drask {

class SoundManager : public SoundEffects {
 public:
  static SoundManager* Instance() { return engine::World::Single<SoundManager>("Sound Manager"); }

  // Kept while the program runs, also across scenes.
  static inline bool isSoundOn = true;
  static inline bool isBGMOn = true;

  // ---- Music: the views' loops, and pieces that play once over the same channel
  void PlayArrangeBGM() { Music(ArrangeBGM, true, 0.5f); }
  void PlayTownBGM() { Music(TownBGM, true, 0.7f); }
  void SPlayGameOverBGM() { Music(GameOver, false, 1); }
  void StopBGM() { MainBGMSource.Stop(); }
  void RaidBGMSound() { MusicOnce(RaidBGM); }
  void DgBGMSound(int i);
  void TriumphSound() { OneShot(MainBGMSource, Triumph, 0.6f); }  // victory is heard with the music off too

  // ---- The option panel's switches
  void SoundToggle();
  void BGMToggle();
  void ReRenderIcon();      // sound as the record has it
  void ReRenderIcon_BGM();  // … and music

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

 private:
  void Music(const Clip& piece, bool isLooping, float volume);
  void MusicOnce(const Clip& piece);
  engine::Routine SingBirds();
  engine::Routine Volley();

  int arrowCount = 0;
  engine::RoutineHandle arrowSoundCor, birdsSoundCor;
};

}  // namespace drask
