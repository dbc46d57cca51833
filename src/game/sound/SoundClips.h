// The sounds that the game's code plays by name. Units, animations and effects also have sounds of their own.
#pragma once

#include "engine/sound/AudioClip.h"

namespace drask {

struct SoundClips {
  using Clip = engine::AudioClip;

  // Music and ambience. ArrangeBGM is the music at the castle, DgBGM has a piece for each dungeon.
  Clip ArrangeBGM = "ArrangeBGM", TownBGM = "TownBGM", RaidBGM = "RaidBGM";
  Clip GameOver = "GameOver", Triumph = "Triumph", Birds = "Birds";
  std::array<Clip, 4> DgBGM{"Crypt", "Desert", "Infinity", "Fortress"};

  // Interface.
  Clip UI1 = "UI1", UpgradeSkill = "UpgradeSkill", Alert = "Alert", filter = "filter", equip = "equip";
  Clip ItemUpgrade = "ItemUpgrade", Fuse = "Fuse", Fusion = "Fusion", GetCoin = "GetCoin", GetGem = "GetGem";
  Clip BoxOpen = "BoxOpen", BoxResult = "BoxResult", ChangeDeck = "ChangeDeck", HeroPosition = "HeroPosition";
  Clip Go = "Go", Back = "Back", Walk = "Walk", DgEnterClip = "DgEnterClip", questClear = "questClear";
  Clip PortalPanel = "PortalPanel", MarketPanel = "MarketPanel", ArcheryPanel = "ArcheryPanel";
  Clip CavalryPanel = "CavalryPanel", SpearPanel = "SpearPanel", ShieldPanel = "ShieldPanel";
  Clip MinePanel = "MinePanel", VaultPanel = "VaultPanel", SmithPanel = "SmithPanel", MagePanel = "MagePanel";
  Clip TowerPanel = "TowerPanel";

  // Progress.
  Clip WaveStart = "WaveStart", WaveClear = "WaveClear", LevelUp = "LevelUp", UserLevelUp = "UserLevelUp";
  Clip Arrange = "Arrange", ArcherUp = "ArcherUp", CastleUp = "CastleUp", FrontTroopUp = "FrontTroopUp";
  Clip HouseBuild = "HouseBuild", BuildUp = "BuildUp", SetTowerS = "SetTowerS";
  Clip Portal = "Portal", PortalArrived = "PortalArrived", buildingCollapse = "buildingCollapse";

  // Battle.
  Clip ArrowFire = "ArrowFire", Arrows = "Arrows", SwordFire = "SwordFire", MobAttack1 = "MobAttack1";
  Clip manDeath = "manDeath", enemyDeath1 = "enemyDeath1", MildKick = "MildKick", SpawnDrask = "SpawnDrask";
  Clip Splash = "Splash", Splash2 = "Splash2", Explosion1 = "Explosion1", Explosion2 = "Explosion2";
  Clip DragonRoar = "DragonRoar", DragonLand = "DragonLand", DragonBreathe = "DragonBreathe";

  // Skills.
  Clip Cast1 = "Cast1", spellCast1 = "spellCast1", Meteo = "Meteo", Freeze = "Freeze",
       BlizzardS = "BlizzardS";
  Clip Thunder = "Thunder", ThunderEnd = "ThunderEnd", ThunderSplash = "ThunderSplash", Electric = "Electric";
  Clip RemoveSpell = "RemoveSpell", HellFireClip = "HellFireClip", FireWall = "FireWall";
  Clip DarkFlameClip = "DarkFlameClip", FlameCloudClip = "FlameCloudClip", BirdExplosionS = "BirdExplosionS";
  Clip preArmageddonClip = "preArmageddonClip", ArmageddonClip = "ArmageddonClip", AbysmClip = "AbysmClip";
  Clip RailgunClip = "RailgunClip", SupportingBeamS = "SupportingBeamS", DevineExplo = "DevineExplo";
  Clip StartailS = "StartailS", HealSound1 = "HealSound1", HealSound2 = "HealSound2", Potion = "Potion";
  Clip ReviveS = "ReviveS", ResurrectionS = "ResurrectionS", Wind1 = "Wind1", Wind2 = "Wind2";
  Clip WheelWind = "WheelWind", ArrowRain = "ArrowRain", DevilSwordClip = "DevilSwordClip";
  Clip Summon1 = "Summon1", Summon2 = "Summon2", Summon3 = "Summon3", SummonOldGodClip = "SummonOldGodClip";
  Clip MirrorImageSoundClip = "MirrorImageSoundClip", SpeedUp = "SpeedUp", SpeedUp2 = "SpeedUp2";
  Clip PowerUp = "PowerUp", PowerUp2 = "PowerUp2", SuperPowerS = "SuperPowerS", LastPowerS = "LastPowerS";
  Clip DemonicEmpowermentS = "DemonicEmpowermentS", BattleCryClip = "BattleCryClip", Taunt = "Taunt";
  Clip GolathRoar = "GolathRoar", DLookS = "DLookS", PoisonFogS = "PoisonFogS",
       ThornArmorClip = "ThornArmorClip";
  Clip DeArmorS = "DeArmorS", Armor = "Armor", supaKick = "supaKick", StunClap1 = "StunClap1";
  Clip StunClapS2 = "StunClapS2", Coin1 = "Coin1";
};

}  // namespace drask
