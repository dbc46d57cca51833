// One function per sound, with its clip, channel and volume, and what to do when the channel is busy.
#pragma once

#include "engine/object/Component.h"
#include "engine/sound/AudioChannel.h"
#include "game/sound/SoundClips.h"

namespace drask {

class SoundEffects : public engine::Component, public SoundClips {
 public:
  using Channel = engine::AudioChannel;

  Channel MainBGMSource;            // music; exploding soldiers and the dragon's breath
  Channel efxSource2;               // interface, allied shots, birds, the walking loop
  Channel efxSource3;               // progress, the portal loop, enemy deaths
  Channel efxSource4;               // enemy deaths
  Channel efxSource5, efxSource6;   // allied deaths; the first also quest rewards and opened building panels
  Channel efxSource7, efxSource8;   // enemies' attacks
  Channel efxSource9, efxSource10;  // allied melee attacks
  Channel efxSource11;              // skills, bosses' steps, PlayShotDelay

  // ---- Interface; allied shots and steps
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
  void PlayWalk() { StopExf2(), SetClipAndPlay(efxSource2, Walk, true, 2); }
  void LuckyReadySound() { SetClipAndPlay(efxSource2, PowerUp2, true, 1); }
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
  void SPlayFrontTroopUp() { SetClipAndPlay(efxSource3, FrontTroopUp, false, efxSource3.volume); }
  void SPlayPortal() { SetClipAndPlay(efxSource3, Portal, true, 1); }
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
  void CastSound() { PlaySkillSound(Cast1); }
  void MeteorSound() { PlaySkillSound(Meteo); }
  void FreezeSound() { PlaySkillSound(Freeze); }
  void ThunderSound() { PlaySkillSound(Thunder); }
  void RemoveSpellSound() { PlaySkillSound(RemoveSpell); }
  void SplashSound() { PlaySkillSound(Splash); }
  void SplashSound2() { PlaySkillSound(Splash2); }
  void ThunderSplashSound() { PlaySkillSound(ThunderSplash); }
  void FireWallSound() { PlaySkillSound(FireWall); }
  void DarkFlameSound() { PlaySkillSound(DarkFlameClip); }
  void FlameCloudSound() { PlaySkillSound(FlameCloudClip); }
  void StartailSound() { PlaySkillSound(StartailS); }
  void Heal1Sound() { PlaySkillSound(HealSound1); }
  void Heal2Sound() { PlaySkillSound(HealSound2); }
  void PotionSound() { PlaySkillSound(Potion); }
  void Wind1Sound() { PlaySkillSound(Wind1); }
  void Wind2Sound() { PlaySkillSound(Wind2); }
  void SummonSound() { PlaySkillSound(Summon1); }
  void Summon2Sound() { PlaySkillSound(Summon2); }
  void Summon3Sound() { PlaySkillSound(Summon3); }
  void SummonOldGodSound() { PlaySkillSound(SummonOldGodClip); }
  void SpeedUpSound() { PlaySkillSound(SpeedUp); }
  void SpeedUp2Sound() { PlaySkillSound(SpeedUp2); }
  void DragonRoarSound() { PlaySkillSound(DragonRoar); }
  void DragonLandSound() { PlaySkillSound(DragonLand); }
  void TauntSound() { PlaySkillSound(Taunt); }
  void ThornArmorSound() { PlaySkillSound(ThornArmorClip); }
  void SupaKickSound() { PlaySkillSound(supaKick); }
  void SpellCast1Sound() { PlaySkillSound(spellCast1); }
  void PowerUp2Sound() { PlaySkillSound(PowerUp2); }
  void MirrorImageSound() { PlaySkillSound(MirrorImageSoundClip); }
  void DevilSwordSound() { PlaySkillSound(DevilSwordClip); }
  void SuperPowerSound() { PlaySkillSound(SuperPowerS); }
  void ExplosionSound() { PlaySkillSound(Explosion1); }
  void LastPowerSound() { PlaySkillSound(LastPowerS); }
  void StunClap1Sound() { PlaySkillSound(StunClap1); }
  void StunClap2Sound() { PlaySkillSound(StunClapS2); }
  void BirdExplosionSound() { PlaySkillSound(BirdExplosionS); }
  void SetTowerSound() { PlaySkillSound(SetTowerS); }
  void DeArmorSound() { PlaySkillSound(DeArmorS); }
  void ArmorSound() { PlaySkillSound(Armor); }
  void WheelWindOneShot() { PlaySkillSound(WheelWind); }
  void OneShotRain() { PlaySkillSound(ArrowRain); }
  void CoinSound() { PlaySkillSound(Coin1); }
  void MildKickSound() { PlaySkillSound(MildKick, 0.4f); }
  void GolathRoarSound() { PlaySkillSound(GolathRoar, 0.7f); }
  void DLookSound() { PlaySkillSound(DLookS, 1.2f); }
  void ArmageddonSound() { PlaySkillSound(ArmageddonClip, 1.5f); }
  void PreArmageddonSound() { PlaySkillSound(preArmageddonClip, 1.5f); }
  void AbysmSound() { PlaySkillSound(AbysmClip, 1.5f); }
  void RailgunSound() { PlaySkillSound(RailgunClip, 1.5f); }
  void ThunderEndSound() { PlaySkillSound(ThunderEnd, 1.5f); }
  void ReviveSound() { PlaySkillSound(ReviveS, 1.5f); }
  void ResurrectionSound() { PlaySkillSound(ResurrectionS, 1.5f); }
  void BlizzardSound() { PlaySkillSound(BlizzardS, 1.5f); }
  void PoisonFogSound() { PlaySkillSound(PoisonFogS, 1.5f); }
  void DemonicEmpowermentSound() { PlaySkillSound(DemonicEmpowermentS, 1.5f); }
  void HellFireSound() { PlaySkillSound(HellFireClip, 2); }
  void BattleCrySound() { PlaySkillSound(BattleCryClip, 2); }
  void SupportingBeamSound() { PlaySkillSound(SupportingBeamS, 2); }
  void DevineExplosionSound() { PlaySkillSound(DevineExplo, 3); }

  void WheelWindSound() { SetClipAndPlay(efxSource11, WheelWind, true, 1); }
  void ElectricWallSound() { SetClipAndPlay(efxSource11, Electric, true, 1); }
  void StopefxSource11() { efxSource11.Stop(); }

  // ---- In sequence, by the game's clock, as long as the battle lasts
  void WheelWindOneShotSound() { PlaySequence(&SoundEffects::WheelWindOneShot, {0.5f}); }
  void ArrowRainSound() {
    PlaySequence(&SoundEffects::OneShotRain, {0.1f, 0.3f, 0.4f, 0.5f, 0.6f, 0.8f, 0.9f, 1.0f});
  }
  void PowerBombSound() {
    PlaySkillSound(PowerUp), PlaySequence(&SoundEffects::CoinSound, {0.2f, 0.3f, 0.5f, 0.6f});
  }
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
  // Plays nothing if both channels are busy.
  static void PlayOnFirstFree(Channel& first, Channel& second, const Clip& sound, float firstVolume,
                              float secondVolume);
  static void SetClipAndPlay(Channel& channel, const Clip& sound, bool isLooping, float volume);
  void PlaySkillSound(const Clip& sound, float volume = 1) { OneShot(efxSource11, sound, volume); }
  void StopEffects();
  // Plays the same sound after each of the delays, which all count from now.
  void PlaySequence(void (SoundEffects::*sound)(), std::initializer_list<float> delays);
  engine::Routine PlayLater(void (SoundEffects::*sound)(), float delay);
};
using SoundEffect = void (SoundEffects::*)();

}  // namespace drask
