// One function per sound, with its clip, channel and volume, and what to do when the channel is busy. A sound
// without a free channel is dropped, never queued.
#pragma once

#include "engine/object/Component.h"
#include "engine/sound/AudioChannel.h"
#include "game/sound/SoundClips.h"

namespace drask {

class SoundEffects : public engine::Component, public SoundClips {
 public:
  using Channel = engine::AudioChannel;

  Channel MainBGMSource;            // music; body explosions and the dragon's breath
  Channel efxSource2;               // interface, bow shots, birds, the walking loop
  Channel efxSource3;               // progress, the portal loop, enemy deaths
  Channel efxSource4;               // enemy deaths
  Channel efxSource5, efxSource6;   // allied deaths; the first also quests and buildings
  Channel efxSource7, efxSource8;   // enemies' attacks
  Channel efxSource9, efxSource10;  // blades
  Channel efxSource11;              // skills

  // ---- Interface
  void SPlayUI() { OneShot(efxSource2, UI1, 0.5f); }
  void SbasicUI(const Clip& clip, float volume) { OneShot(efxSource2, clip, volume); }
  void GetCoinSound() { OneShot(efxSource2, GetCoin); }
  void GetGemSound() { OneShot(efxSource2, GetGem); }
  void SBoxResultOpen() { OneShot(efxSource2, BoxResult); }
  void SChangeDeck() { OneShot(efxSource2, ChangeDeck); }
  void SHeroPosion() { OneShot(efxSource2, HeroPosition); }
  void SPlayGo() { OneShot(efxSource2, Go); }
  void SPlayBack() { OneShot(efxSource2, Back, 0.1f); }
  void DgEnterSound() { OneShot(efxSource2, DgEnterClip); }
  void SPlayArrowOneShot() { OneShot(efxSource2, ArrowFire); }
  void SingleArrowShot(const Clip& a) { PlayIfIdle(efxSource2, a, 0.6f); }
  void PlayWalk() { StopExf2(), StartClip(efxSource2, Walk, true, 2); }
  void LuckyReadySound() { StartClip(efxSource2, PowerUp2, true, 1); }
  void StopExf2() { efxSource2.Stop(); }

  // ---- Progress
  void SPlayWaveStart() { OneShot(efxSource3, WaveStart, 0.6f); }
  void SPlayWaveClear() { OneShot(efxSource3, WaveClear); }
  void SPlayHeroLevelUp() { OneShot(efxSource3, LevelUp, 0.5f); }
  void SPlayUserLevelUp() { OneShot(efxSource3, UserLevelUp, 0.5f); }
  void SPlayHeroArrange() { OneShot(efxSource3, Arrange, 0.5f); }
  void SPlayHouseBuild() { OneShot(efxSource3, HouseBuild); }
  void SPlayBuildUp() { OneShot(efxSource3, BuildUp); }
  void SPlayPortalArrived() { OneShot(efxSource3, PortalArrived, 0.5f); }
  void SPlayGameOver() { OneShot(efxSource3, buildingCollapse); }
  void SPlayArhcerUp() { StopThenPlay(efxSource3, ArcherUp, 0.5f); }
  void SPlayCastleUp() { PlayIfIdle(efxSource3, CastleUp, 0.7f); }
  void SPlayFrontTroopUp() { StartClip(efxSource3, FrontTroopUp, false, efxSource3.volume); }
  void SPlayPortal() { StartClip(efxSource3, Portal, true, 1); }
  void QuestClear() { OneShot(efxSource5, questClear); }

  // ---- Attacks and deaths: the first free of two channels, with a volume for each
  void SPlayEnemyDeath1() { PlayOnFirstFree(efxSource3, efxSource4, enemyDeath1, 1, 1); }
  void EnemyDeathSound(const Clip& death, float secondVolume) {
    PlayOnFirstFree(efxSource3, efxSource4, death, 0.7f, secondVolume);
  }
  void SPlayAllyDeath1() { PlayOnFirstFree(efxSource5, efxSource6, manDeath, 0.5f, 0.5f); }
  void SPlayEnemyAttack1() { PlayOnFirstFree(efxSource7, efxSource8, MobAttack1, 0.7f, 0.7f); }
  void EnemyAtkSound(const Clip& attack, float secondVolume) {
    PlayOnFirstFree(efxSource7, efxSource8, attack, 0.7f, secondVolume);
  }
  void SPlaySword() { PlayOnFirstFree(efxSource9, efxSource10, SwordFire, 0.5f, 0.5f); }
  void AttackSound(const Clip& a, float Volume) {
    PlayOnFirstFree(efxSource9, efxSource10, a, Volume, Volume);
  }

  // ---- Skills
  void CastSound() { Skill(Cast1); }
  void MeteorSound() { Skill(Meteo); }
  void FreezeSound() { Skill(Freeze); }
  void ThunderSound() { Skill(Thunder); }
  void RemoveSpellSound() { Skill(RemoveSpell); }
  void SplashSound() { Skill(Splash); }
  void SplashSound2() { Skill(Splash2); }
  void ThunderSplashSound() { Skill(ThunderSplash); }
  void FireWallSound() { Skill(FireWall); }
  void DarkFlameSound() { Skill(DarkFlameClip); }
  void FlameCloudSound() { Skill(FlameCloudClip); }
  void StartailSound() { Skill(StartailS); }
  void Heal1Sound() { Skill(HealSound1); }
  void Heal2Sound() { Skill(HealSound2); }
  void PotionSound() { Skill(Potion); }
  void Wind1Sound() { Skill(Wind1); }
  void Wind2Sound() { Skill(Wind2); }
  void SummonSound() { Skill(Summon1); }
  void Summon2Sound() { Skill(Summon2); }
  void Summon3Sound() { Skill(Summon3); }
  void SummonOldGodSound() { Skill(SummonOldGodClip); }
  void SpeedUpSound() { Skill(SpeedUp); }
  void SpeedUp2Sound() { Skill(SpeedUp2); }
  void DragonRoarSound() { Skill(DragonRoar); }
  void DragonLandSound() { Skill(DragonLand); }
  void TauntSound() { Skill(Taunt); }
  void ThornArmorSound() { Skill(ThornArmorClip); }
  void SupaKickSound() { Skill(supaKick); }
  void SpellCast1Sound() { Skill(spellCast1); }
  void PowerUp2Sound() { Skill(PowerUp2); }
  void MirrorImageSound() { Skill(MirrorImageSoundClip); }
  void DevilSwordSound() { Skill(DevilSwordClip); }
  void SuperPowerSound() { Skill(SuperPowerS); }
  void ExplosionSound() { Skill(Explosion1); }
  void LastPowerSound() { Skill(LastPowerS); }
  void StunClap1Sound() { Skill(StunClap1); }
  void StunClap2Sound() { Skill(StunClapS2); }
  void BirdExplosionSound() { Skill(BirdExplosionS); }
  void SetTowerSound() { Skill(SetTowerS); }
  void DeArmorSound() { Skill(DeArmorS); }
  void ArmorSound() { Skill(Armor); }
  void WheelWindOneShot() { Skill(WheelWind); }
  void OneShotRain() { Skill(ArrowRain); }
  void CoinSound() { Skill(Coin1); }
  void MildKickSound() { Skill(MildKick, 0.4f); }
  void GolathRoarSound() { Skill(GolathRoar, 0.7f); }
  void DLookSound() { Skill(DLookS, 1.2f); }
  void ArmageddonSound() { Skill(ArmageddonClip, 1.5f); }
  void PreArmageddonSound() { Skill(preArmageddonClip, 1.5f); }
  void AbysmSound() { Skill(AbysmClip, 1.5f); }
  void RailgunSound() { Skill(RailgunClip, 1.5f); }
  void ThunderEndSound() { Skill(ThunderEnd, 1.5f); }
  void ReviveSound() { Skill(ReviveS, 1.5f); }
  void ResurrectionSound() { Skill(ResurrectionS, 1.5f); }
  void BlizzardSound() { Skill(BlizzardS, 1.5f); }
  void PoisonFogSound() { Skill(PoisonFogS, 1.5f); }
  void DemonicEmpowermentSound() { Skill(DemonicEmpowermentS, 1.5f); }
  void HellFireSound() { Skill(HellFireClip, 2); }
  void BattleCrySound() { Skill(BattleCryClip, 2); }
  void SupportingBeamSound() { Skill(SupportingBeamS, 2); }
  void DevineExplosionSound() { Skill(DevineExplo, 3); }

  void WheelWindSound() { StartClip(efxSource11, WheelWind, true, 1); }
  void ElectricWallSound() { StartClip(efxSource11, Electric, true, 1); }
  void StopefxSource11() { efxSource11.Stop(); }

  // ---- In sequence, by the game's clock, as long as the battle lasts
  void WheelWindOneShotSound() { PlaySequence(&SoundEffects::WheelWindOneShot, {0.5f}); }
  void ArrowRainSound() {
    PlaySequence(&SoundEffects::OneShotRain, {0.1f, 0.3f, 0.4f, 0.5f, 0.6f, 0.8f, 0.9f, 1.0f});
  }
  void PowerBombSound() { Skill(PowerUp), PlaySequence(&SoundEffects::CoinSound, {0.2f, 0.3f, 0.5f, 0.6f}); }
  void InvokeDragonBreatheSound() { PlaySequence(&SoundEffects::DragonBreatheSound, {0.5f}); }
  void StopSequences();

  // ---- On the music's channel: stopping the music stops them, too
  void ExplosionBodySound() { OneShot(MainBGMSource, Explosion2); }
  void DragonBreatheSound() { OneShot(MainBGMSource, DragonBreathe); }

 protected:
  static void OneShot(Channel& channel, const Clip& sound, float volume = 1) {
    channel.PlayOneShot(sound, volume);
  }
  static void PlayIfIdle(Channel& channel, const Clip& sound, float volume);
  static void StopThenPlay(Channel& channel, const Clip& sound, float volume);
  static void PlayOnFirstFree(Channel& first, Channel& second, const Clip& sound, float firstVolume,
                              float secondVolume);
  static void StartClip(Channel& channel, const Clip& sound, bool isLooping, float volume);
  void Skill(const Clip& sound, float volume = 1) { OneShot(efxSource11, sound, volume); }
  void StopEffects();
  void PlaySequence(void (SoundEffects::*sound)(), std::initializer_list<float> delays);
  engine::Routine PlayLater(void (SoundEffects::*sound)(), float delay);
};
using SoundEffect = void (SoundEffects::*)();

}  // namespace drask
