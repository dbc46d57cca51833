// The levels of the 48 stats that the player raises with stat points.
#pragma once

#include "engine/object/World.h"
#include "game/core/Price.h"

namespace drask {

class StatLevels {
 public:
  static StatLevels& Instance() { return engine::World::Value<StatLevels>(); }

  int ExpUpLv = 0, ManaRegenLv = 0, HpRegenLv = 0;
  int GoldEarnLv = 0, ArcherAtkSpeedLv = 0, SkillCoolDownLv = 0;
  int FrontTroopDefenseUpLv = 0, CastleHpRegenLv = 0, BossDamageUpLv = 0;
  int EnergyVolumeLv = 0, MageAtkSpeedLv = 0, CastleDefenseLv = 0;
  int MaxManaLv = 0, MaxCastleHpLv = 0, ArcherAtkDmgLv = 0;
  int MageAtkDmgLv = 0, FrontTroopAttackUpLv = 0, TowerAttackUpLv = 0;
  int FlyEnemyAttackUpLv = 0, GolemSoulLv = 0, SlowEnemyLv = 0;
  int SuperGolemSoulLv = 0, WeakenDLv = 0, WeakenDxLv = 0;
  int WeakenSmLv = 0, SuperImplingSoulLv = 0, TowerAttackSpeedLv = 0;
  int TankerHeroCriticalLv = 0, CastleHeroCriticalLv = 0, HeroHpLv = 0;
  int HeroSpeedLv = 0, TankerHpLv = 0, ImplingSoulLv = 0;
  int SpearAtkSpeedLv = 0, ShieldAtkSpeedLv = 0, CavalryAtkSpeedLv = 0;
  int ItemCostSaveLv = 0, FrontUpSaveLv = 0, CastleTroopUpSaveLv = 0;
  int CastleUpSaveLv = 0, HeroUpSaveLv = 0, AntiToxicLv = 0;
  int SummonSkeletonLv = 0, DeArmorLv = 0, RangeAtkPercentLv = 0;
  int TankerAtkPercentLv = 0, TankerHpPercentLv = 0, TankerArmorPercentLv = 0;

  // Corrects a save record: limits each level to its cap, and makes levels and free points add up to the
  // points earned.
  void InitStatPoint();
  static constexpr Price kResetPrice{Currency::Gem, 50};
  bool HasSpentPoints() const;
  void ResetUserStat();    // gives all spent points back, for gems
  void ResetUserStatUI();  // every stat back to level 0

  // One point buys one level. `c` is 0 for one level, or 1 for all levels up to the cap, which buys none if
  // there are too few points.
  void ExpUp(int c) { Upgrade(0, c); }
  void ManaRegenUp(int c) { Upgrade(1, c); }
  void HpRegenUp(int c) { Upgrade(2, c); }
  void GoldEarnUp(int c) { Upgrade(3, c); }
  void ArcherAtkSpeedUp(int c) { Upgrade(4, c); }
  void SkillCoolDown(int c) { Upgrade(5, c); }
  void FrontTroopDefenseUp(int c) { Upgrade(6, c); }
  void BossDamageUp(int c) { Upgrade(7, c); }
  void EnergyVolumeUp(int c) { Upgrade(8, c); }
  void CastleHpRegenUp(int c) { Upgrade(9, c); }
  void MageAtkSpeedUp(int c) { Upgrade(10, c); }
  void CastleDefenseUp(int c) { Upgrade(11, c); }
  void MaxManaUp(int c) { Upgrade(12, c); }
  void MaxCastleHpUp(int c) { Upgrade(13, c); }
  void ArcherAtkDmgUp(int c) { Upgrade(14, c); }
  void MageAtkDmgUp(int c) { Upgrade(15, c); }
  void FrontTroopAttackUp(int c) { Upgrade(16, c); }
  void TowerAttackUp(int c) { Upgrade(17, c); }
  void FlyEnemyAttackUp(int c) { Upgrade(18, c); }
  void GolemSoulUp(int c) { Upgrade(19, c); }
  void SlowEnemyUp(int c) { Upgrade(20, c); }
  void TowerAttackSpeedUp(int c) { Upgrade(21, c); }
  void TankerHeroCriticalUp(int c) { Upgrade(22, c); }
  void CastleHeroCriticalUp(int c) { Upgrade(23, c); }
  void HeroHpUp(int c) { Upgrade(24, c); }
  void HeroSpeedUp(int c) { Upgrade(25, c); }
  void TankerHpUp(int c) { Upgrade(26, c); }
  void ImplingSoulUp(int c) { Upgrade(27, c); }
  void SpearAtkSpeedUp(int c) { Upgrade(28, c); }
  void ShieldAtkSpeedUp(int c) { Upgrade(29, c); }
  void CavalryAtkSpeedUp(int c) { Upgrade(30, c); }
  void ItemCostSaveUp(int c) { Upgrade(31, c); }
  void FrontUpSaveUp(int c) { Upgrade(32, c); }
  void CastleTroopUpSaveUp(int c) { Upgrade(33, c); }
  void HeroUpSaveUp(int c) { Upgrade(34, c); }
  void AntiToxicUp(int c) { Upgrade(35, c); }
  void CastleUpSaveUp(int c) { Upgrade(36, c); }
  void SummonSkeletonUp(int c) { Upgrade(37, c); }
  void DeArmorUp(int c) { Upgrade(38, c); }
  void SuperGolemSoulUp(int c) { Upgrade(39, c); }
  void WeakenDUp(int c) { Upgrade(40, c); }
  void WeakenDxUp(int c) { Upgrade(41, c); }
  void WeakenSmUp(int c) { Upgrade(42, c); }
  void SuperImplingSoulUp(int c) { Upgrade(43, c); }
  void RangeAtkPercentUp(int c) { Upgrade(44, c); }
  void TankerAtkPercentUp(int c) { Upgrade(45, c); }
  void TankerHpPercentUp(int c) { Upgrade(46, c); }
  void TankerArmorPercentUp(int c) { Upgrade(47, c); }
  void Upgrade(int stat, int c);
  bool CanUpgrade(int stat, int c) const;

 private:
  int LevelsToBuy(int stat, int c) const;  // also the price in points; 0 at the cap
};

}  // namespace drask
