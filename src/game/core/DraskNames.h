// Indices of the enemy kinds, of the bosses and of the raids. Kinds and bosses are in the order of the days
// on which they first appear; a new raid is added at the end.
#pragma once

namespace drask {

namespace enemy {
// The kinds from D to SuperiorD are catapults, those from DX to SuperiorDX are ballistas.
enum : int {
  Conster,
  Gant,
  Crank,
  Fat,
  Salum,
  Happo,
  Rassu,
  RedMetalon,
  GreenMetalon,
  PurpleMetalon,
  BanditSpearman,
  BanditCavalry,
  Makinto,
  RedDragon,
  GreenDragon,
  BlueDragon,
  PurpleDragon,
  BlackDragon,
  Zic,
  Karaka,
  Impling,
  FanaticArcher,
  FanaticShieldman,
  FanaticMage,
  D,
  EnhancedD,
  SuperiorD,
  StoneMonster,
  DX,
  EnhancedDX,
  SuperiorDX,
  Count
};
}  // namespace enemy
namespace boss {
enum : int {
  ConsterKing,
  GantKing,
  CrankKing,
  FatKing,
  SalumKing,
  HappoKing,
  FerociousDestroyer,
  RassuKing,
  RedMetalonKing,
  GreenMetalonKing,
  CruelHunter,
  PurpleMetalonKing,
  BanditKingCavin,
  BanditKingJavel,
  StoneGolem,
  MakintoKing,
  RedDragonKing,
  WaterGolem,
  GreenDragonKing,
  BlueDragonKing,
  IceGolem,
  PurpleDragonKing,
  BlackDragonKing,
  FireDragon,
  ZicKing,
  KarakaKing,
  ImplingKing,
  Kaal,
  Das,
  Mott,
  DKing,
  EnhancedDKing,
  SuperiorDKing,
  StoneMonsterKing,
  DXKing,
  EnhancedDXKing,
  SuperiorDXKing,
  Count
};
}  // namespace boss
namespace raid {
enum : int {
  FerociousDestroyer = 1,
  CruelHunter,
  StoneGolem,
  WaterGolem,
  IceGolem,
  FireDragon,
  ThunderDragon,
  BlackDragon,
  EmperorImpling,
  LegendaryTrio,
  FanaticMercenaries,
  ImmortalExistence,
  SuperStoneGolem,
  SuperWaterGolem,
  SuperIceGolem,
  EliteImpling,
  DraskCommander,
  End
};
}  // namespace raid

}  // namespace drask
